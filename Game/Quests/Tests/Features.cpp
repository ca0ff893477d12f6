#include <gmock/gmock.h>

#include "Framework/System/SceneObjects/SceneObjectModder.h"
#include "Framework/System/SceneObjects/SceneObjectRegistry.h"
#include "Game/Quests/Features/FeatureLockManager.h"
#include "Model/Events/GameEventBus.h"
#include "Model/Records/Players/UnlockRecords.h"
#include "Model/Transactions/Commands/AccountCommands.h"
#include "Model/Transactions/TransactionNotifier.h"

namespace Nimb::Game {

namespace {

class FeatureLockTest : public testing::Test {
protected:
    template <class Command>
    void Commit(Command command) {
        const Transaction transaction(TransactionType::LevelUp,
                                      CommandList{std::make_shared<const Command>(std::move(command))});
        notifier.NotifyCommand(transaction, CommitResults(1));
    }

    static ManagedFeatureInfo MakeContents(const char* key, FeatureType feature) {
        return {ManagedFeatureKey(key), ManagedFeatureType::Contents, {EnumName(feature)}};
    }

    const ManagedFeatureTable table{
        {MakeContents("tour", FeatureType::CityTour), MakeContents("shop", FeatureType::CashShop)}};
    ManagedFeatureRecord record;
    Framework::SceneObjectRegistry registry;
    Framework::SceneObjectModder modder{registry};
    TransactionNotifier notifier;
    GameEventBus eventBus;
};

}

TEST_F(FeatureLockTest, TellsOnceWhenAFeatureUnlocks) {
    record.Unlock(std::array{ManagedFeatureKey("shop")});
    FeatureLockManager lock(table, record, modder, notifier, eventBus);
    EXPECT_TRUE(lock.IsLocked(FeatureType::CityTour));
    EXPECT_FALSE(lock.IsLocked(FeatureType::CashShop));
    int told = 0;
    const auto tour = lock.SubscribeOneShot(FeatureType::CityTour, [&] { ++told; });
    const auto shop = lock.SubscribeOneShot(FeatureType::CashShop, [&] { ++told; });
    for (int i = 0; i < 2; ++i) Commit(UnlockManagedFeatureCommand(std::vector{ManagedFeatureKey("tour")}));
    EXPECT_EQ(1, told);
    EXPECT_FALSE(lock.IsLocked(FeatureType::CityTour));
    Commit(ReplaceAllManagedFeaturesCommand(std::vector{ManagedFeatureKey("tour")}));
    EXPECT_TRUE(lock.IsLocked(FeatureType::CashShop));
}

}
