/*
 * Checks the play rule and play map tables, the validator that compares preset requirements with
 * stored maps, and the reward table. Most rows come from inline JSON; the validator test also
 * writes a serialized map to the test folder, because the validator follows a preset to its file
 * and looks inside. Lookups that miss give an error row, an empty list or a default reward.
 */
#include "Protocol/PlayMaps.h"
#include "Data/Tables/PlayMaps/PlayMapTables.h"
#include "Data/Tables/PlayMaps/PlayRuleTables.h"
#include "Data/Tables/Rewards/RewardTable.h"
#include "Data/Tables/Tests/ValidatorTest.h"

namespace Nimb::Data {

using PlayMapTables = ValidatorTest;

TEST_F(PlayMapTables, KeepRulesThatAreNotKnownYet) {
    const auto actions = Parse<PlayRuleActionTable>(
        R"([{"ActionType":"NewAction"},{"ActionType":1,"Sortby":5},{"ActionType":["other"]}])");
    // An unknown name, a number and even a list each become a key of their own without a log line.
    // The number 1 is the same key as IfPlayerScoreIs.
    EXPECT_EQ(3u, actions->Keys().size());
    EXPECT_EQ(5, (*actions)[PlayRuleActionType::IfPlayerScoreIs].Sortby);
    EXPECT_EQ("", TakeLog());

    // A known action without a row gets the category "ERROR" and its own name as text.
    const PlayRuleActionInfo& missing = (*actions)[PlayRuleActionType::StartCountdown];
    EXPECT_EQ("ERROR", missing.Category.ToString());
    EXPECT_EQ("StartCountdown", missing.Text.ToString());
}

TEST_F(PlayMapTables, GatherWhatAPresetRequires) {
    const auto requirements = Parse<PlayMapPresetRequirementTable>(
        R"([{"Key":"Race","StockId":1},{"Key":"Quiz","StockId":2},{"Key":"Race","StockId":3}])");
    // Rows with the same key are gathered in file order, so Race holds stocks 1 and 3 although
    // Quiz stands between them. An unknown preset gives an empty list.
    const auto& race = requirements->GetRequirements(PlayMapPresetKey("Race"));
    ASSERT_EQ(2u, race.size());
    EXPECT_EQ(PlayStockKey(3), race[1].StockId);
    EXPECT_TRUE(requirements->GetRequirements(PlayMapPresetKey("Hide")).empty());
}

TEST_F(PlayMapTables, RequireWhatThePresetHas) {
    const PlayRuleSetPacked noRules;
    // The map has one scene, index 0, holding one stock, 7. The cases below depart from these
    // values one at a time.
    const PlayMapPacked race{.Scenes = {{noRules, {{.StockId = PlayStockKey(7), .RuleSet = noRules}}}}};
    std::filesystem::create_directories(folder / "PlayMaps");
    // The stream is a temporary, so the file is written out and closed before the validator opens
    // it. No file is written for Quiz.
    std::ofstream(folder / "PlayMaps" / "Race.bytes", std::ios::binary) << Protocol::ToBytes(race);
    Add<PlayMapPresetTable>(R"([{"Key":"Race","FilePath":"Race.bytes"},{"Key":"Quiz","FilePath":"Quiz.bytes"}])");

    // After the valid case, each one fails at a different point: the stock, the scene index, the
    // file and the preset. The texts are compared whole, so a change of wording has to be made
    // here too.
    const struct {
        const char* Preset;
        int Scene, Stock;
        const char* Fault;
    } cases[] = {
        {"Race", 0, 7, ""},
        {"Race", 0, 8, "플레이 맵(Race.bytes)을 읽어오는데 실패했습니다: 존재하지 않는 스톡 Id [8] 가 사용되었습니다."},
        {"Race", -1, 7,
         "플레이 맵(Race.bytes)을 읽어오는데 실패했습니다: 존재하지 않는 씬 인덱스 [-1] 가 사용되었습니다."},
        {"Quiz", 0, 7, "플레이 맵(Quiz.bytes)을 읽어오는데 실패했습니다: PlayMaps/Quiz.bytes"},
        {"Hide", 0, 7, "Multiplay_Preset 테이블에 키 [Hide] 가 존재하지 않습니다."},
    };
    for (const auto& [preset, scene, stock, fault] : cases) {
        const PlayMapPresetRequirementInfo requirement{PlayMapPresetKey(preset), scene, PlayStockKey(stock)};
        EXPECT_EQ(fault, Fault<PlayMapPresetRequirementInfoValidator>(requirement));
    }
}

using RewardTables = TableTest;

TEST_F(RewardTables, GrantOneGreenEssenceForAMissingReward) {
    const auto rewards = Parse<RewardTable>(R"([{"RewardKey":4}])");
    EXPECT_EQ(4, (*rewards)[4].RewardKey);
    // Asks twice, since every miss has to be logged and has to give a group with a single reward
    // of amount 1.
    for (int miss = 0; miss < 2; ++miss) {
        EXPECT_EQ(1, (*rewards)[5].RewardGroup().Single().Amount);
        EXPECT_THAT(TakeLog(), testing::StartsWith("[RewardTable] "));
    }
    // A repeated reward key is refused at parsing.
    EXPECT_THROW(Parse<RewardTable>(R"([{"RewardKey":4},{"RewardKey":4}])"), ArgumentException);
}

}
