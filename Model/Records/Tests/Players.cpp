/*
 * Covers small records about the player: ability levels, tutorial flags, managed features and the
 * costume of the player's own character. The tests set values one by one and check how each record
 * treats old keys, indexes outside its range, and data that is not there yet.
 */
#include <gmock/gmock.h>

#include "Base/Types/AbilityLevelMap.h"
#include "Engine/Core/Errors.h"
#include "Engine/Core/Log.h"
#include "Model/Records/Players/AbilityRecords.h"
#include "Model/Records/Players/AccountRecords.h"
#include "Model/Records/Players/UnlockRecords.h"
#include "Protocol/Services/UserService.pb.h"

namespace Nimb::Model {

using testing::UnorderedElementsAre;

TEST(Abilities, KnowTheirFormerNames) {
    std::string log;
    // The log string is declared before the listener, so it outlives the callback that appends to
    // it.
    const Log::Listener listener([&](const LogLine& line) { log += line.Text; });
    UserAbilityLevelRecord levels;
    // This key is ignored without a word: the level stays zero and the log stays empty.
    levels.ForceSet(AbilityKeys::MultiProductionQueue, Level(5));
    EXPECT_EQ(Level::Zero, levels[AbilityKeys::MultiProductionQueue]);
    EXPECT_EQ("", log);
    // A former name is different: its level is stored under the current key, and the log says that
    // the old one is no longer used.
    levels.ForceSet(AbilityKey("CoinStorageCap"), Level(5));
    EXPECT_EQ(Level(5), levels[AbilityKeys::UserGreenEssenceStorageCap]);
    EXPECT_EQ("[UserAbilityLevelRecord] 더이상 사용되지 않는 키입니다: CoinStorageCap", log);
}

TEST(TutorialFlags, GrowWithWhatIsSet) {
    TutorialFlagRecord flags;
    // Unsetting or reading a flag beyond the stored ones is harmless. A negative index reads as
    // false too, but setting it throws.
    flags.Unset(130);
    flags.Set(64);
    EXPECT_TRUE(flags[64]);
    EXPECT_FALSE(flags[0]);
    EXPECT_FALSE(flags[130]);
    flags.Unset(64);
    EXPECT_FALSE(flags[64]);
    EXPECT_THROW(flags.Set(-65), ArgumentOutOfRangeException);
    EXPECT_FALSE(flags[-65]);
    // Each word holds 64 flags, lowest bit first, so bit 0 of the second word is flag 1 * 64 + 0 =
    // 64.
    const std::uint64_t words[] = {0, 1};
    EXPECT_TRUE(TutorialFlagRecord(words)[64]);
}

TEST(ManagedFeatures, AreAlsoUnlockedDuringMaintenance) {
    Protocol::ProtoGetManagedFeatureListRes response;
    // Each key is the number of its state, so the check below shows directly that states 1 and 3
    // count as unlocked.
    for (int state = 0; state < 4; ++state) {
        auto& feature = *response.add_managedfeaturelist();
        feature.set_key(std::to_string(state));
        feature.set_state(static_cast<Protocol::ProtoManagedFeatureState>(state));
    }
    ManagedFeatureRecord record(response.managedfeaturelist());
    EXPECT_THAT(record.UnlockedFeatures(), UnorderedElementsAre(ManagedFeatureKey("1"), ManagedFeatureKey("3")));
    record.Set(ManagedFeatureKey("1"), false);
    // Unlock also accepts a key that was not in the server's list.
    record.Unlock(std::vector{ManagedFeatureKey("7")});
    EXPECT_THAT(record.UnlockedFeatures(), UnorderedElementsAre(ManagedFeatureKey("3"), ManagedFeatureKey("7")));
}

TEST(Mypo, WearsNothingWithoutAnAppearance) {
    MypoRecord mypo;
    EXPECT_FALSE(mypo.IsEquip(CostumeItemKey(3)));
    PipoCostumeAppearance appearance;
    appearance.CoatItemKey = CostumeItemKey(3);
    mypo.SetCostumeAppearance(appearance);
    EXPECT_TRUE(mypo.IsEquip(CostumeItemKey(3)));
}

}
