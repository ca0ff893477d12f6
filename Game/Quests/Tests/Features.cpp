/*
 * Tests that FeatureLockManager takes its locks from the table and the record, follows unlock
 * commands and tells subscribers. The fixture holds two features, a tour and a shop, and sends
 * commands straight through the notifier, so no committer takes part.
 */
#include <gmock/gmock.h>

#include "Engine/Core/Tests/HeardLog.h"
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
        // The key names the table entry, while the list holds the enum name of the feature it
        // opens. Commands use the key, lock queries the feature type.
        return {ManagedFeatureKey(key), ManagedFeatureType::Contents, {EnumName(feature)}};
    }

    const ManagedFeatureTable table{
        {MakeContents("tour", FeatureType::CityTour), MakeContents("shop", FeatureType::CashShop)}};
    ManagedFeatureRecord record;
    Framework::SceneObjectRegistry registry;
    Framework::SceneObjectModder modder{registry};
    TransactionNotifier notifier;
    GameEventBus eventBus;
    HeardLog log;
};

}

TEST_F(FeatureLockTest, TellsOnceWhenAFeatureUnlocks) {
    // Unlocked before the manager exists, so the shop has to be open from its construction on.
    record.Unlock(std::array{ManagedFeatureKey("shop")});
    FeatureLockManager lock(table, record, modder, notifier, eventBus);
    EXPECT_TRUE(lock.IsLocked(FeatureType::CityTour));
    EXPECT_FALSE(lock.IsLocked(FeatureType::CashShop));
    int told = 0;
    const auto tour = lock.SubscribeOneShot(FeatureType::CityTour, [&] { ++told; });
    const auto shop = lock.SubscribeOneShot(FeatureType::CashShop, [&] { ++told; });
    // The same unlock comes twice, yet of the two subscriptions only one call is counted: the
    // tour's is spent after the first, and the shop was open already.
    for (int i = 0; i < 2; ++i) Commit(UnlockManagedFeatureCommand(std::vector{ManagedFeatureKey("tour")}));
    EXPECT_EQ(1, told);
    EXPECT_FALSE(lock.IsLocked(FeatureType::CityTour));
    // The new list leaves out the shop, which must lock it again.
    Commit(ReplaceAllManagedFeaturesCommand(std::vector{ManagedFeatureKey("tour")}));
    EXPECT_TRUE(lock.IsLocked(FeatureType::CashShop));
}

TEST_F(FeatureLockTest, DoesNotLetOneFaultyFeatureHoldUpTheOthers) {
    FeatureLockManager lock(table, record, modder, notifier, eventBus);
    int told = 0;
    const auto all = eventBus.OnUnlockManagedFeature.Subscribe([&] { ++told; });
    // Throws as soon as the tour unlocks. The shop, next in the same command, must still open.
    const auto faulty = lock.SubscribeOneShot(FeatureType::CityTour, [] { throw Exception("No tour today."); });
    Commit(ReplaceAllManagedFeaturesCommand(std::vector{ManagedFeatureKey("tour"), ManagedFeatureKey("shop")}));
    EXPECT_FALSE(lock.IsLocked(FeatureType::CashShop));
    // The table has no such key, and the command must be borne without an exception.
    Commit(SetManagedFeatureCommand(ManagedFeatureKey("of a later version"), true));
    EXPECT_EQ(2, told);
    EXPECT_NE("", log.Take());
}

}
