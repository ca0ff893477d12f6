/*
 * Checks the lookups over seasons, groups and account achievements. Each test parses its own rows
 * and compares the rows that come back, by address or by key. The cases lie where two answers
 * would be possible, such as a moment shared by two seasons or a member listed twice, and keys in
 * no row must throw.
 */
#include "Base/Types/TimeParsing.h"
#include "Data/Tables/Achievements/AchievementAccountTable.h"
#include "Data/Tables/Achievements/AchievementTables.h"
#include "Data/Tables/Tests/TableTest.h"

namespace Nimb::Data {

using Achievements = TableTest;

TEST_F(Achievements, ChangeWithTheSeason) {
    const auto seasons = Parse<AchievementDataTable>(R"([{"Key":"None"},
        {"Key":"1","Season":{"StartDate":"2024-01-01T00:00:00Z","EndDate":"2024-02-01T00:00:00Z"}},
        {"Key":"2","Season":{"StartDate":"2024-02-01T00:00:00Z","EndDate":"2024-03-01T00:00:00Z"},
         "AchievementGroupKey":["A"]}])");
    const UtcTime february = ClockUtils::ParseDateTime("2024-02-01T00:00:00Z");
    // The first season ends at the moment the second starts, and the ending one still counts. The
    // change comes a second later.
    EXPECT_EQ(&(*seasons)[1], seasons->TryGetCurrentInfo(february));
    EXPECT_EQ(&(*seasons)[2], seasons->TryGetCurrentInfo(february.AddSeconds(1)));
    // 60 days on is the first of April, a month after the last season's end. The row without a
    // season doesn't fill the gap.
    EXPECT_EQ(nullptr, seasons->TryGetCurrentInfo(february.AddDays(60)));
    EXPECT_EQ(&(*seasons)[2], &seasons->GetByGroupKey(AchievementGroupKey("A")));
    EXPECT_THROW(seasons->GetByGroupKey(AchievementGroupKey("B")), KeyNotFoundException);
}

TEST_F(Achievements, FollowEachOtherOnAPage) {
    const auto groups = Parse<AchievementGroupTable>(
        R"([{"Key":"A","AchievementMemberKey":[["1"]]},{"Key":"B","AchievementMemberKey":[["2","3"],["3","4"]]}])");
    const AchievementMemberKey third("3");
    const AchievementGroupInfo& group = groups->GetByMemberKey(third);
    EXPECT_EQ("B", group.Key.ToString());
    // Member 3 stands in both lists of B. The first list that holds it is taken, so the front is 2
    // and not 3.
    EXPECT_EQ(AchievementMemberKey("2"), group.GetMemberGroupedByMemberKey(third).front());
    EXPECT_THROW(groups->GetByMemberKey(AchievementMemberKey("5")), KeyNotFoundException);
}

TEST_F(Achievements, OfTheAccountAreListedByGroup) {
    const auto achievements = Parse<AchievementAccountTable>(R"([{"Key":"1","AchievementGroup":"B"},
        {"Key":"2","AchievementGroup":"A"},{"Key":"3","AchievementGroup":"B"}])");
    const AchievementGroupKey a("A"), b("B");
    // Groups come in the order in which the file first names them, not by key.
    EXPECT_TRUE(std::ranges::equal(std::vector{b, a}, achievements->GetGroupKeys()));
    const AchievementAccountGrouped& group = achievements->GetAchievementAccountGrouped(b);
    EXPECT_EQ(b, group.AchievementGroup);
    // Stops the test here if the count is wrong, as the next line reads the second element.
    ASSERT_EQ(2, group.Count());
    EXPECT_EQ("3", group[1].Key.ToString());
    EXPECT_THROW(achievements->GetAchievementAccountGrouped(AchievementGroupKey("C")), KeyNotFoundException);
}

}
