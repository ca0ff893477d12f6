/*
 * Shows a season's achievement board and gives out its points, the rewards for those points, and
 * the rewards of account achievements. The steps build on each other: TakePoints raises the
 * board's total, and TakePointRewards gives what that total has reached. What was taken is noted
 * on the board or in the player's receipts, which keeps a reward from being given twice. Items go
 * through Belongings, whose changes become the answer.
 */
#include <algorithm>

#include "Data/Tables/Achievements/AchievementAccountTable.h"
#include "Data/Tables/Achievements/AchievementTables.h"
#include "Saves.pb.h"
#include "Server/Actions/Actions.h"
#include "Server/Calls/CallTable.h"
#include "Server/Content/GameRules.h"
#include "Server/Players/Belongings.h"
#include "Server/Players/Deeds.h"
#include "Server/Players/SeasonCounts.h"

// What is achieved in a season, and what for good. Games know no refusal on the board, and start anew when they meet
// one. So what cannot be taken is answered with nothing.
namespace Nimb::Server {

using namespace Protocol;

namespace {

// Each piece is sold once, so that whoever has it from before could not get it any more.
void CountOwnedClothes(Caller& caller, ProtoSeasonAchievementInfo& board) {
    const Belongings belongings(caller);
    for (const Data::AchievementMemberInfo& achievement : caller.Rules.Get<Data::AchievementMemberTable>().Values()) {
        const auto& condition = achievement.PlayCondition;
        if (!condition || condition->Key != PlayEventType::Achievement_CollectCostumeKey) continue;
        const int owned = belongings.CountOf(COSTUME, PlayConditionUtils::GetValue1AsInt(*condition));
        // Sets the total and does not add to it, so opening the board again does not count the
        // same clothes twice. With none owned, the board is left as it is.
        if (owned > 0) SeasonCounts::ProgressOf(board, achievement, caller.Now).set_completecount(owned);
    }
}

void TakePoints(Caller& caller, const std::string& key, ProtoReceiveSeasonAchievementPointRes& answer) {
    const auto* achievement = caller.Rules.Get<Data::AchievementMemberTable>().TryGetValue(AchievementMemberKey(key));
    if (!achievement) throw Refusal();
    // The time belongs to the board that was found, and is used below in place of the caller's
    // own, for the progress as well as for its stamp.
    const auto [board, time] = SeasonCounts::FindClaimed(caller);
    ProtoSeasonAchievementProgressInfo& progress = SeasonCounts::ProgressOf(board, *achievement, time);
    // With 120 points on the board and 30 for this achievement, the answer is a delta of 30 and a
    // total of 150. When nothing is waiting, the delta stays 0 and the current total is still
    // sent, without a refusal.
    if (SeasonCounts::IsWaiting(caller, board, *achievement, progress)) {
        const int points = static_cast<int>(achievement->RewardAchievementPoint.GetValue());
        progress.set_havereceivepoint(true);
        progress.set_lastupdatetime(time.GetValue());
        board.set_achievementpoint(board.achievementpoint() + points);
        // Counted a second time apart from the board, whose total belongs to one season.
        Deeds::CountForever(caller, PlayEventType::OwnedAchievementPointCount, points);
        answer.set_deltaachievementpoint(points);
    }
    answer.set_finalachievementpoint(board.achievementpoint());
    answer.set_lastupdatetimemillisec(progress.lastupdatetime());
}

// All up to that one, of which each is named by its points.
void TakePointRewards(Caller& caller, int last, ProtoItemUpdateResult& answer) {
    ProtoSeasonAchievementInfo& board = SeasonCounts::FindClaimed(caller).Board;
    const AchievementKey key(board.achievementseasonkey());
    const auto* season = caller.Rules.Get<Data::AchievementDataTable>().TryGetValue(key);
    // Leaves the answer empty.
    if (!season) return;
    Belongings belongings(caller);
    for (const Data::AchievementPointRewardInfo& reward : season->PointRewardInfos) {
        const int points = static_cast<int>(reward.AchievementPoint.GetValue());
        // With rewards at 10, 20 and 30 points, 10 taken last, 30 asked for and 25 on the board,
        // the limit is min(30, 25) = 25. So 10 is passed over, 20 is given, and 30 has to wait.
        if (points <= board.lastrewardedpointkey() || points > std::min(last, board.achievementpoint())) continue;
        belongings.Receive(reward.RewardItems);
        // Moves on within the loop, which therefore needs the rewards in rising order: if 30 came
        // before 20, the 20 would be passed over as already taken.
        board.set_lastrewardedpointkey(points);
    }
    answer = belongings.Changes();
}

void TakeAccountReward(Caller& caller, const std::string& key, ProtoItemUpdateResult& answer) {
    const AccountAchievementMemberKey member(key);
    const auto* achievement = caller.Rules.Get<Data::AchievementAccountTable>().TryGetValue(member);
    if (!achievement) throw Refusal();
    auto& taken = *caller.Player.mutable_liveops()->mutable_accountachievements();
    // The receipt is the only sign that a reward was taken, so each key may have just one.
    if (std::ranges::find(taken, key, &ProtoAccountAchievementRewardReceipts::accountachievementkey) != taken.end()) {
        throw Refusal("SVR_ERROR_58000_ALREADY_REWARDED_ACCOUNT_ACHIEVEMENT");
    }
    ProtoAccountAchievementRewardReceipts& receipt = *taken.Add();
    receipt.set_accountachievementkey(key);
    receipt.set_receivedunixmillisec(caller.Now.GetValue());
    Belongings belongings(caller);
    belongings.Receive(achievement->RewardItems);
    answer = belongings.Changes();
}

void AddAchievements(CallTable& calls) {
    calls.On(Rpcs::GetSeasonAchievementInfo, [](Caller& caller, const auto&, auto& answer) {
        ProtoSeasonAchievementInfo& board = SeasonCounts::Board(caller);
        // Has to come before the progress is copied into the answer, or the game would see these
        // clothes only when it asks again.
        CountOwnedClothes(caller, board);
        SeasonCounts::EndLastBoard(caller);
        answer.set_achievementpoint(board.achievementpoint());
        answer.set_lastrewardedpointkey(board.lastrewardedpointkey());
        *answer.mutable_progresslist() = board.progresslist();
    });
    calls.On(Rpcs::ReceiveSeasonAchievementPoint, [](Caller& caller, const auto& request, auto& answer) {
        TakePoints(caller, request.achievementmemberkey(), answer);
    });
    calls.On(Rpcs::ReceiveSeasonAchievementReward, [](Caller& caller, const auto& request, auto& answer) {
        // Asking for the mutable field makes it present, so the game gets an item result even when
        // nothing was given.
        TakePointRewards(caller, request.achievementpointkey(), *answer.mutable_itemupdateresult());
    });
    calls.On(Rpcs::GetAccountAchievementRewardReceipts, [](Caller& caller, const auto&, auto& answer) {
        *answer.mutable_accountachievementrewardreceipts() = caller.Player.liveops().accountachievements();
    });
    calls.On(Rpcs::ReceiveAccountAchievementReward, [](Caller& caller, const auto& request, auto& answer) {
        TakeAccountReward(caller, request.accountachievementmemberkey(), *answer.mutable_itemupdateresult());
    });
}

const RegisterCalls registeredAchievements(&AddAchievements);

}

}
