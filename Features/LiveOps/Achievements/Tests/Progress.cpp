/*
 * Checks how stored counts and account conditions turn into the progress that achievements show.
 * The fixture holds a clock fixed on one day, the records and a settable number of deeds; the
 * tests build a checker over them, change them afterwards and ask again. That works only while the
 * checkers read this shared state anew at each question. Season members are asked through
 * AchievementMemberProgressChecker, account tiers through AchievementGroupProgressChecker.
 */
#include <gtest/gtest.h>

#include "Base/Time/Calendar.h"
#include "Base/Time/Clock.h"
#include "Data/Tables/Achievements/AchievementAccountTable.h"
#include "Data/Tables/Achievements/AchievementTables.h"
#include "Engine/Records/Json.h"
#include "Features/LiveOps/Achievements/Progress/AchievementGroupProgressChecker.h"
#include "Features/LiveOps/Achievements/Progress/AchievementMemberProgressChecker.h"
#include "Game/Rules/Events/IAccountConditionChecker.h"
#include "Model/Records/Progress/AccountAchievementRecordSet.h"
#include "Model/Records/Progress/AchievementRecordSet.h"

namespace Nimb::Game {

class AchievementProgress : public testing::Test {
protected:
    // Of all that is not counted for the season.
    struct Conditions : IAccountConditionChecker {
        PlayConditionProgress GetProgress(const PlayCondition& condition) const override {
            return condition.CreateProgress(Deeds);
        }
        PlayConditionProgress GetProgress(const EventMissionKey&) const override { return {}; }
        // The group checker sees a new value at its next question, so one checker serves a whole
        // loop of cases.
        int Deeds = 0;
    };

    template <class Table>
    static Table Read(std::string_view rows) {
        // The row type comes from the table itself, so one helper reads member tables and account
        // tables alike.
        return Table(Json::Read<std::vector<typename Table::Row>>(rows));
    }
    void Count(const char* member, int count, const char* day) {
        // The flag for the received point follows from the count: 14 sets it, 9 would not.
        records[AchievementMemberKey(member)] = {AchievementMemberKey(member), count, count >= 10, TimeOf(day)};
    }
    // All dates get the same suffix, so two of them differ by whole calendar days in Pacific time.
    static UtcTime TimeOf(const char* day) { return ClockUtils::ParsePSTToUtcTime(std::string(day) + "-12"); }

    // Must stay above the calendar, which is built from it: members are initialized in the order
    // of their declaration.
    FixedClock clock{TimeOf("2024-03-05")};
    Calendar calendar{clock, GameDateConverter::CreateBasePST()};
    Conditions conditions;
    AchievementRecordSet records;
    AccountAchievementRecordSet taken;
};

TEST_F(AchievementProgress, BeginsAnewWithTheDayOrTheWeek) {
    const auto members = Read<AchievementMemberTable>(R"([
{"Key":"Day","PlayCondition":["Achievement_CollectCostumeKey","1",">=","10"],"CollectingConditionResetType":"StaticDaily"},
{"Key":"Week","PlayCondition":["Achievement_CollectCostumeKey","1",">=","10"],"CollectingConditionResetType":"StaticWeekly"},
{"Key":"Season","PlayCondition":["Achievement_CollectCostumeKey","1",">=","10"],"CollectingConditionResetType":"None"}])");
    const AchievementMemberProgressChecker checker(members, records, calendar, conditions);
    struct Case {
        const char *Member, *LastDay;
        int Shown;
    };
    // Today is a Tuesday.
    for (const auto& [member, lastDay, shown] : {Case{"Day", "2024-03-05", 10},
                                                 {"Day", "2024-03-04", 0},
                                                 {"Week", "2024-03-04", 10},
                                                 {"Week", "2024-03-03", 0},
                                                 {"Season", "2023-12-01", 10}}) {
        // 14 is above the goal of 10 and sets the received flag in each case, so only the date and
        // the reset type make the results differ.
        Count(member, 14, lastDay);
        const AchievementMemberKey key(member);
        // A count that still holds is shown as 10 of 10, not 14 of 10. One from before the reset
        // is shown as 0: yesterday's for the day, Sunday's for a week that has Monday in it. The
        // season's count from December still holds.
        EXPECT_EQ(PlayConditionProgress(shown, 10), checker.GetProgress(key)) << member << " " << lastDay;
        // The stored flag is true in every case, so the checker has to drop it together with an
        // outdated count.
        EXPECT_EQ(shown == 10, checker.HasReceivedPoint(key)) << member << " " << lastDay;
    }
    // A member without a condition and without a record still has a goal of 1, so its progress
    // reads 0 of 1.
    EXPECT_EQ(PlayConditionProgress(0, 1),
              AchievementMemberProgressChecker(Read<AchievementMemberTable>(R"([{"Key":"Nothing"}])"), records,
                                               calendar, conditions)
                  .GetProgress(AchievementMemberKey("Nothing")));
}

TEST_F(AchievementProgress, ShowsOneOfAChainAfterTheOther) {
    const auto members = Read<AchievementMemberTable>(R"([{"Key":"A"},{"Key":"B"}])");
    const AchievementMemberProgressChecker checker(members, records, calendar, conditions);
    const AchievementMemberGrouped chain{AchievementMemberKey("A"), AchievementMemberKey("B")};
    // The records are empty at this point, and a member without a record counts as not received.
    EXPECT_EQ(chain[0], checker.GetKeyToDisplay(chain));
    records[chain[0]].HasReceivedPoint = true;
    EXPECT_EQ(chain[1], checker.GetKeyToDisplay(chain));
    records[chain[1]].HasReceivedPoint = true;
    EXPECT_EQ(chain[1], checker.GetKeyToDisplay(chain)) << "The last one stays.";
}

TEST_F(AchievementProgress, GoesFromTierToTier) {
    using enum AchievementGroupProgressChecker::AchievementGroupRewardState;
    const auto tiers = Read<AchievementAccountTable>(R"([
{"Key":"1","AchievementGroup":"Homes","PlayCondition":["UserLevel",">=","100"]},
{"Key":"2","AchievementGroup":"Homes","PlayCondition":["UserLevel",">=","1000"]}])");
    const AchievementGroupProgressChecker checker(tiers, conditions, taken);
    const auto& group = tiers.GetAchievementAccountGrouped(AchievementGroupKey("Homes"));
    const AccountAchievementMemberKey first("1"), second("2");
    // The second tier asks for 1000, so Almost begins at 800, which is 80 percent, and lasts until
    // 999.
    for (const auto& [deeds, state] : {std::pair{799, NotYet}, {800, Almost}, {999, Almost}, {1000, CouldReceive}}) {
        conditions.Deeds = deeds;
        // Even 1000 deeds, ten times what the first tier asks for, do not move the group on by
        // themselves.
        EXPECT_EQ(first, checker.GetState(group).Key) << "A later one counts only when this is taken.";
        taken.Set(first, TimeOf("2024-03-01"));
        EXPECT_EQ(second, checker.GetState(group).Key);
        EXPECT_EQ(state, checker.GetState(group).State) << deeds;
        // An empty time undoes the taking. The next round relies on it, as it expects the first
        // tier again.
        taken.Set(first, {});
    }
    for (const auto& key : {first, second}) taken.Set(key, TimeOf("2024-03-01"));
    // With no tier left to take, the group stays on its last one and reports that as received.
    EXPECT_EQ(Received, checker.GetState(group).State);
    EXPECT_EQ(second, checker.GetState(group).Key);
    // The table has just this one group, and both its tiers are taken, so the rate is full.
    EXPECT_EQ(1, checker.GetReceivedAchievementRate());
}

}
