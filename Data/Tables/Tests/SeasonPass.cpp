/*
 * Checks the season pass tables at the borders where their answers change: the first and last
 * second of a sale, the experience at which a level begins, and the end of the reward list. Each
 * test parses a few rows or a settings object and compares lookups just below, on and above such a
 * border. Pass rewards and master levels both turn experience into levels, but their rows count it
 * differently.
 */
#include "Data/Tables/SeasonPass/VeskMasterLevelTable.h"
#include "Data/Tables/SeasonPass/VeskPassPeriodTable.h"
#include "Data/Tables/SeasonPass/VeskPassRewardTable.h"
#include "Data/Tables/SeasonPass/VeskPassSettings.h"
#include "Data/Tables/Tests/TableTest.h"
#include "Engine/Records/Json.h"

namespace Nimb::Data {

using SeasonPass = TableTest;

TEST_F(SeasonPass, IsSoldForAPeriod) {
    const auto periods = Parse<VeskPassPeriodTable>(R"([{"Key":1,"MerchandiseKey":"Pass",
        "StartDate":"2024-01-01T10:00:00Z","EndDate":"2024-01-01T12:00:00Z"}])");
    // No row has key 2, so the table answers with a substitute row whose key reads 99999.
    EXPECT_EQ(99'999, (*periods)[VeskPassKey(2)].Key.GetValue());
    EXPECT_EQ(VeskPassKey(1), periods->TryGetVeskPassPeriodInfo(MerchandiseKey("Pass"))->Key);
    EXPECT_EQ(nullptr, periods->TryGetVeskPassPeriodInfo(MerchandiseKey("Lost")));
    // Both ends belong to the period, and one second outside does not. 02:00 at -08:00 is 10:00
    // UTC, exactly the start.
    for (const auto& [time, exists] : std::vector<std::pair<const char*, bool>>{{"2024-01-01T09:59:59Z", false},
                                                                                {"2024-01-01T02:00:00-08:00", true},
                                                                                {"2024-01-01T12:00:00Z", true},
                                                                                {"2024-01-01T12:00:01Z", false}}) {
        EXPECT_EQ(exists, periods->ExistPeriod(DateTime::Parse(time))) << time;
    }
}

TEST_F(SeasonPass, IsClimbedByExperience) {
    // Here the experience of a row is where its level begins. Level 1 gives none and begins at 0.
    const auto rewards = Parse<VeskPassRewardTable>(R"([{"Key":"1","Group":"A","Level":1},
        {"Key":"2","Group":"A","Level":2,"VeskPassExp":100,"IsSpecialReward":true,
         "BuyVeskPass":{"RewardItems":{"Currency":{"BlockPiece":7}}}},
        {"Key":"3","Group":"A","Level":3,"VeskPassExp":250,"IsSpecialReward":true,
         "BuyVeskPass":{"RewardItems":{"Currency":{"BlockPiece":8}}}}])");
    const VeskPassRewardGroupKey group("A");
    // 99 is still level 1 and 100 is level 2. Experience beyond the last row stays at level 3.
    for (const auto [exp, level] : {std::array{0, 1}, {99, 1}, {100, 2}, {249, 2}, {250, 3}, {10'000, 3}}) {
        EXPECT_EQ(Level(level), rewards->GetLevelFromExp(group, VeskPassExp(exp))) << exp;
    }
    // Levels above the last are held to it, so level 7 requires 250 just like level 3.
    for (const auto [level, exp] : {std::array{1, 0}, {2, 100}, {3, 250}, {7, 250}}) {
        EXPECT_EQ(VeskPassExp(exp), rewards->GetRequireExp(group, Level(level))) << level;
    }
    // The search starts after the given level: level 2 is special itself, yet asking from there
    // gives level 3.
    EXPECT_EQ(std::pair(Level(2), RewardPair(BlockPiece(7))), rewards->GetNextSpecialReward(group, Level(1)));
    EXPECT_EQ(std::pair(Level(3), RewardPair(BlockPiece(8))), rewards->GetNextSpecialReward(group, Level(2)));
    EXPECT_EQ(std::nullopt, rewards->GetNextSpecialReward(group, Level(3)));
    // Unlike the required experience, a reward is not held to the last level.
    EXPECT_THROW(rewards->GetRewardInfo(group, Level(4)), IndexOutOfRangeException);

    EXPECT_EQ(0, (*rewards)[VeskPassRewardGroupKey("B")].Count());
    EXPECT_EQ("[VeskPassRewardTable] 주어진 키에 해당하는 값을 찾지 못했습니다: B (VeskPassRewardGroupKey)\n",
              TakeLog());
    // The lookup above answers an unknown group with an empty list, but an empty list has no
    // highest level, so this throws.
    EXPECT_THROW(rewards->GetMaxLevel(VeskPassRewardGroupKey("B")), KeyNotFoundException);
}

TEST_F(SeasonPass, RepeatsItsLastReward) {
    const auto settings = Json::Read<VeskPassSettings>(
        R"({"VeskPassExp10":{"CrystalPrice":5},"MaxLevelRepeat":{"RewardItems":{"Currency":{"BlockPiece":9}}}})");
    EXPECT_EQ(Price(Crystal(5)), settings.VeskPassExpPricePer10());
    // The reward names no crystals, which counts as 0. Settings without any reward for repeating
    // throw instead of giving zeros.
    EXPECT_EQ(std::pair(BlockPiece(9), Crystal(0)), settings.MaxLevelReward());
    EXPECT_THROW(VeskPassSettings().MaxLevelReward(), InvalidOperationException);
}

TEST_F(SeasonPass, GoesWithMasterLevels) {
    // Here the experience of a row is where it ends, and a level may have several rows. Level 1
    // ends with its second row at 100, so level 2 runs from 100 to 180. The rows with Index 4 and
    // 3 are swapped to show that their order in the data does not matter to these lookups.
    const auto levels = Parse<VeskMasterLevelTable>(R"([
        {"Index":1,"Level":1,"VeskMasterExp":50}, {"Index":2,"Level":1,"VeskMasterExp":100},
        {"Index":4,"Level":3,"VeskMasterExp":300}, {"Index":3,"Level":2,"VeskMasterExp":180}])");
    for (const auto [exp, level] : {std::array{0, 1}, {99, 1}, {100, 2}, {179, 2}, {180, 3}, {1000, 3}}) {
        EXPECT_EQ(Level(level), levels->GetLevelFromExp(VeskMasterExp(exp))) << exp;
    }
    // A range goes from the end of the level before, or 0 for the first, to the end of the level's
    // own last row.
    EXPECT_EQ(std::pair(VeskMasterExp(0), VeskMasterExp(100)), levels->GetExpRange(Level(1)));
    EXPECT_EQ(std::pair(VeskMasterExp(180), VeskMasterExp(300)), levels->GetExpRange(Level(3)));
    EXPECT_EQ(Level(3), levels->GetMaxLevel());
    EXPECT_EQ(4, levels->GetLastRewardIndex());
    // A plain number and a Level are separate lookups: 3 finds the row with Index 3, while
    // Level(4) looks for a level that no row has.
    EXPECT_EQ(VeskMasterExp(180), (*levels)[3].VeskMasterExp);
    EXPECT_THROW((*levels)[Level(4)], KeyNotFoundException);
    EXPECT_EQ(Level(1), Parse<VeskMasterLevelTable>("[]")->GetLevelFromExp(VeskMasterExp(5)));
}

}
