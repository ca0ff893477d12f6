#include "Data/Tables/PlayMaps/PlayMapTables.h"
#include "Data/Tables/PlayMaps/PlayRuleTables.h"
#include "Data/Tables/Rewards/RewardTable.h"
#include "Data/Tables/Tests/TableTest.h"

namespace Nimb::Data {

using PlayMapTables = TableTest;

TEST_F(PlayMapTables, KeepRulesThatAreNotKnownYet) {
    const auto actions = Parse<PlayRuleActionTable>(
        R"([{"ActionType":"NewAction"},{"ActionType":1,"Sortby":5},{"ActionType":["other"]}])");
    EXPECT_EQ(3u, actions->Keys().size());
    EXPECT_EQ(5, (*actions)[PlayRuleActionType::IfPlayerScoreIs].Sortby);
    EXPECT_EQ("", TakeLog());

    const PlayRuleActionInfo& missing = (*actions)[PlayRuleActionType::StartCountdown];
    EXPECT_EQ("ERROR", missing.Category.ToString());
    EXPECT_EQ("StartCountdown", missing.Text.ToString());
}

TEST_F(PlayMapTables, GatherWhatAPresetRequires) {
    const auto requirements = Parse<PlayMapPresetRequirementTable>(
        R"([{"Key":"Race","StockId":1},{"Key":"Quiz","StockId":2},{"Key":"Race","StockId":3}])");
    const auto& race = requirements->GetRequirements(PlayMapPresetKey("Race"));
    ASSERT_EQ(2u, race.size());
    EXPECT_EQ(PlayStockKey(3), race[1].StockId);
    EXPECT_THROW(requirements->GetRequirements(PlayMapPresetKey("Hide")), KeyNotFoundException);
}

using RewardTables = TableTest;

TEST_F(RewardTables, GrantOneGreenEssenceForAMissingReward) {
    const auto rewards = Parse<RewardTable>(R"([{"RewardKey":4}])");
    EXPECT_EQ(4, (*rewards)[4].RewardKey);
    for (int miss = 0; miss < 2; ++miss) {
        EXPECT_EQ(1, (*rewards)[5].RewardGroup().Single().Amount);
        EXPECT_THAT(TakeLog(), testing::StartsWith("[RewardTable] "));
    }
    EXPECT_THROW(Parse<RewardTable>(R"([{"RewardKey":4},{"RewardKey":4}])"), ArgumentException);
}

}
