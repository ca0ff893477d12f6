/*
 * Checks two views of the account achievements against a player whose progress is fixed at 1000.
 * The first test feeds a table and the records of what was taken into AccountAchievementOrder and
 * compares its two lists, order included. The second lets AccountAchievementCheckConditionService
 * report to a fake opener and compares the text gathered there. Since the progress is fixed, the
 * number in a row's condition alone decides how far that row has come.
 */
#include <gmock/gmock.h>

#include "Data/Tables/Achievements/AchievementAccountTable.h"
#include "Engine/Records/Json.h"
#include "Features/LiveOps/Achievements/Account/AccountAchievementCheckConditionService.h"
#include "Features/LiveOps/Achievements/Account/AccountAchievementOrder.h"
#include "Features/LiveOps/Achievements/Account/UIAccountAchievementsPopupPresenter.h"
#include "Features/LiveOps/Achievements/Progress/AchievementGroupProgressChecker.h"
#include "Game/Rules/Events/IAccountConditionChecker.h"
#include "Model/Records/Progress/AccountAchievementRecordSet.h"

namespace Nimb::Game {

namespace {

// Somebody who has done a thousand of everything.
struct Busy : IAccountConditionChecker {
    PlayConditionProgress GetProgress(const PlayCondition& condition) const override {
        // The goal stays that of the condition, so a row that asks for 1220 stands at 1000 of
        // 1220, about 82 percent.
        return condition.CreateProgress(1000);
    }
    PlayConditionProgress GetProgress(const EventMissionKey&) const override { return {}; }
};

std::vector<std::string> NamesOf(const std::vector<const AchievementAccountGrouped*>& groups) {
    std::vector<std::string> names;
    for (const AchievementAccountGrouped* group : groups) names.push_back(group->AchievementGroup.ToString());
    return names;
}

}

TEST(AccountAchievements, BeginWithWhatCanBeClaimedBelowWhatIsAlmostDone) {
    const AchievementAccountTable achievements(Json::Read<std::vector<AchievementAccountInfo>>(R"([
{"Key":"1","AchievementGroup":"Taken","PlayCondition":["UserLevel",">=","10"]},
{"Key":"2","AchievementGroup":"Begun","PlayCondition":["UserLevel",">=","5000"]},
{"Key":"3","AchievementGroup":"95","PlayCondition":["UserLevel",">=","1053"]},
{"Key":"4","AchievementGroup":"82","PlayCondition":["UserLevel",">=","1220"]},
{"Key":"5","AchievementGroup":"88","PlayCondition":["UserLevel",">=","1136"]},
{"Key":"6","AchievementGroup":"Done","PlayCondition":["UserLevel",">=","1000"]},
{"Key":"7","AchievementGroup":"Twice","PlayCondition":["UserLevel",">=","500"]}])"));
    const Busy conditions;
    AccountAchievementRecordSet taken;
    taken.Set(AccountAchievementMemberKey("1"), UtcTime(1));
    const AccountAchievementOrder order(achievements, {achievements, conditions, taken});
    // 82 and 88 are 1000 of 1220 and 1000 of 1136 in percent. 1000 of 1053 is just under 95
    // percent, yet that group is expected among Members.
    EXPECT_THAT(NamesOf(order.AlmostDone), testing::ElementsAre("82", "88"));
    // Twice asks for 500 and Done for 1000, so both are complete, and Twice leads although its row
    // is the last. Begun stands at 20 percent, and the one already taken closes the list.
    EXPECT_THAT(NamesOf(order.Members), testing::ElementsAre("Twice", "Done", "95", "Begun", "Taken"));
}

TEST(AccountAchievements, AreToldOnceWhenTheyAreDoneOrAlmost) {
    struct Toasts : IAccountAchievementsToastOpener {
        Task<> OpenAsync(const AchievementAccountInfo& achievement) override {
            // The blank after a key also ends the whole text, so the expected string needs one at
            // its end too.
            Told += achievement.Key.ToString() + " ";
            return {};
        }
        std::string Told;
    } toasts;
    const AchievementAccountTable achievements(Json::Read<std::vector<AchievementAccountInfo>>(R"([
{"Key":"Done","AchievementGroup":"A","PlayCondition":["UserLevel",">=","10"]},
{"Key":"Later","AchievementGroup":"B","PlayCondition":["UserLevel",">=","1000"]},
{"Key":"Taken","AchievementGroup":"C","PlayCondition":["UserLevel",">=","10"]},
{"Key":"Almost","AchievementGroup":"D","PlayCondition":["UserLevel",">=","1220"]},
{"Key":"NotYet","AchievementGroup":"E","PlayCondition":["UserLevel",">=","1250"]}])"));
    const Busy conditions;
    AccountAchievementRecordSet taken;
    taken.Set(AccountAchievementMemberKey("Taken"), UtcTime(1));
    const AchievementGroupProgressChecker checker(achievements, conditions, taken);
    AccountAchievementCheckConditionService service(achievements, checker, toasts);
    // The call does the work itself and is repeated until it returns false.
    while (service.ToastLastFirstAndFlush()) {
    }
    // Later and Done are complete and come in reverse row order, ahead of Almost at 82 percent.
    // NotYet stays silent at 1000 of 1250, which is exactly 80 percent.
    EXPECT_EQ("Later Done Almost ", toasts.Told);
}

}
