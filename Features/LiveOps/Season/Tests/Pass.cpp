/*
 * Checks that the season is off for a pass without a period or without levels, and gives the right
 * level for a good one. A single record is changed between the questions, and the season follows
 * because it refers to that record.
 */
#include <gtest/gtest.h>

#include "Data/Tables/SeasonPass/VeskPassPeriodTable.h"
#include "Data/Tables/SeasonPass/VeskPassRewardTable.h"
#include "Data/Tables/TableLoadUtils.h"
#include "Features/LiveOps/Season/Pass/VeskPassSeason.h"
#include "Model/Records/SeasonPass/VeskPassRecord.h"

namespace Nimb::Game {

// A pass that the tables do not know must harm no screen that asks for it.
TEST(VeskPassSeason, IsOffWithoutAPassThatHasLevels) {
    using TableLoadUtils::ParseTable;
    // The second period names a group that has no rows in the reward table below.
    const auto periods =
        ParseTable<VeskPassPeriodTable>(R"([{"Key":1,"MerchandiseKey":"A","ReportName":"A","RewardGroup":"Full"},
                                            {"Key":2,"MerchandiseKey":"B","ReportName":"B","RewardGroup":"Empty"}])");
    const auto rewards = ParseTable<VeskPassRewardTable>(
        R"([{"Key":"1","Group":"Full","Level":1,"VeskPassExp":0},{"Key":"2","Group":"Full","Level":2,"VeskPassExp":60}])");
    VeskPassRecord record;
    record.VeskPassExp = VeskPassExp(60);
    const VeskPassSeason season(record, *periods, *rewards);
    const auto isOnWith = [&](int key) {
        record.VeskPassKey = VeskPassKey(key);
        return season.IsOn();
    };
    // No period has key 0 or 3, and key 2 leads to the group without levels.
    EXPECT_FALSE(isOnWith(0));
    EXPECT_FALSE(isOnWith(2));
    EXPECT_FALSE(isOnWith(3));
    // The experience is already 60, yet without a season the level falls back to 1.
    EXPECT_EQ(Level(1), season.Level());
    EXPECT_TRUE(isOnWith(1));
    // Exactly 60 is enough for level 2, the highest in the group.
    EXPECT_EQ(Level(2), season.Level());
    EXPECT_TRUE(season.IsMaxLevel());
}

}
