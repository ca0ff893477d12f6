/*
 * Keeps the board of the achievement season in the player's save, counts deeds on it and mails
 * what was reached but not taken. Board is the way in: when the season that is on differs from the
 * saved one, it settles the last board, moves the current one into its place and brings in
 * another. Settled boards wait in otherboards, in case the clock leads back to their season. Near
 * the edge of a season, Deeds::FindRightMoment decides which moment counts.
 */
#include "Server/Players/SeasonCounts.h"

#include <algorithm>

#include "Data/Tables/Achievements/AchievementTables.h"
#include "Data/Tables/Shops/PurchasableCountResetInfo.h"
#include "Saves.pb.h"
#include "Server/Calls/CallTable.h"
#include "Server/Content/GameRules.h"
#include "Server/Players/Deeds.h"
#include "Server/Players/Letters.h"
#include "Server/Players/RewardSum.h"

namespace Nimb::Server::SeasonCounts {

using namespace Protocol;

namespace {

// Deeds::IsCountedAnew is given the reset types of the shops, so those of the achievements are
// carried over to them. Whatever is neither daily nor weekly is never reset.
Data::PurchasableCountResetType ResetOf(const Data::AchievementMemberInfo& achievement) {
    using From = Data::AchievementCollectingConditionResetType;
    using To = Data::PurchasableCountResetType;
    switch (achievement.CollectingConditionResetType) {
        case From::StaticDaily: return To::StaticDaily;
        case From::StaticWeekly: return To::StaticWeekly;
        case From::None: break;
    }
    return To::None;
}

// Empty between the seasons.
std::string SeasonAt(const Caller& caller, UtcTime time) {
    const auto* season = caller.Rules.Get<Data::AchievementDataTable>().TryGetCurrentInfo(time);
    return season ? season->Key.ToString() : "";
}

// The last second before the next season belongs to none.
std::string CurrentSeason(const Caller& caller) {
    std::string season;
    // The test also fills the variable, so the key of the moment that fits is left in it, or an
    // empty text if none does.
    Deeds::FindRightMoment(caller.Now, [&](UtcTime time) { return !(season = SeasonAt(caller, time)).empty(); });
    return season;
}

// With those of what was done and never claimed. Takes a copy, since some of it begins anew with each day.
int CountPoints(Caller& caller, ProtoSeasonAchievementInfo board, UtcTime end) {
    int points = board.achievementpoint();
    const auto& achievements = caller.Rules.Get<Data::AchievementMemberTable>();
    for (const ProtoSeasonAchievementProgressInfo& counted : board.progresslist()) {
        const auto* achievement = achievements.TryGetValue(AchievementMemberKey(counted.achievementmemberkey()));
        // Judged at the end of the season, not at the time of the call: what was counted on its
        // last day still holds, while daily counts of earlier days are cleared, in the copy only.
        if (achievement && IsWaiting(caller, board, *achievement, ProgressOf(board, *achievement, end)))
            points += static_cast<int>(achievement->RewardAchievementPoint.GetValue());
    }
    return points;
}

// As the player left it, or all new.
ProtoSeasonAchievementInfo& OtherBoard(Saves::LiveOps& saved, const std::string& season) {
    auto& others = *saved.mutable_otherboards();
    const auto found = std::ranges::find(others, season, &ProtoSeasonAchievementInfo::achievementseasonkey);
    ProtoSeasonAchievementInfo& board = found == others.end() ? *others.Add() : *found;
    board.set_achievementseasonkey(season);
    return board;
}

}

ProtoSeasonAchievementInfo& Board(Caller& caller) {
    Saves::LiveOps& saved = *caller.Player.mutable_liveops();
    ProtoSeasonAchievementInfo& board = *saved.mutable_board();
    const std::string season = CurrentSeason(caller);
    if (board.achievementseasonkey() != season) {
        // There is room for one last board, so the one in it must be settled before the next line
        // writes over it. From one season through a gap to the next, the old board moves there
        // when the gap begins and is settled when the new season does. The board that comes in is
        // copied, and its entry in otherboards stays until EndLastBoard replaces it.
        EndLastBoard(caller);
        *saved.mutable_lastboard() = std::exchange(board, OtherBoard(saved, season));
    }
    return board;
}

void EndLastBoard(Caller& caller) {
    Saves::LiveOps& saved = *caller.Player.mutable_liveops();
    // Taken out of the save at once, so that it cannot be settled twice.
    ProtoSeasonAchievementInfo board = std::exchange(*saved.mutable_lastboard(), {});
    const AchievementKey key(board.achievementseasonkey());
    const auto* season = caller.Rules.Get<Data::AchievementDataTable>().TryGetValue(key);
    // A board whose key the table does not know ends here, without mail and without a place among
    // the others.
    if (!season) return;
    const int reached = CountPoints(caller, board, season->Period()->To());
    RewardSum untaken;
    for (const Data::AchievementPointRewardInfo& reward : season->PointRewardInfos) {
        const int points = static_cast<int>(reward.AchievementPoint.GetValue());
        // With 30 as the last point taken and 55 reached, the rewards at 40 and 50 are added and
        // those at 30 and 60 are not. Each one added raises the mark, so the rewards must stand in
        // rising order.
        if (points <= board.lastrewardedpointkey() || points > reached) continue;
        untaken.Add(reward.RewardItems);
        board.set_lastrewardedpointkey(points);
    }
    if (!untaken.IsEmpty()) SendMail(caller.Player, "PassOver", untaken.ToJson(), caller.Now);
    // Kept with the raised mark, so that a return to this season does not pay the same rewards
    // again.
    OtherBoard(saved, board.achievementseasonkey()) = board;
}

Claimed FindClaimed(Caller& caller) {
    // Must come first, since it may change which board is the last one.
    ProtoSeasonAchievementInfo& board = Board(caller);
    ProtoSeasonAchievementInfo& last = *caller.Player.mutable_liveops()->mutable_lastboard();
    const auto isOfLast = [&](UtcTime time) { return SeasonAt(caller, time) == last.achievementseasonkey(); };
    // Without the test for an empty key, a moment between seasons would match a last board that
    // has none.
    const auto time = last.achievementseasonkey().empty() ? std::nullopt : Deeds::FindRightMoment(caller.Now, isOfLast);
    return time ? Claimed{last, *time} : Claimed{board, caller.Now};
}

ProtoSeasonAchievementProgressInfo& ProgressOf(ProtoSeasonAchievementInfo& board,
                                               const Data::AchievementMemberInfo& achievement, UtcTime now) {
    auto& list = *board.mutable_progresslist();
    const std::string key = achievement.Key.ToString();
    const auto found = std::ranges::find(list, key, &ProtoSeasonAchievementProgressInfo::achievementmemberkey);
    ProtoSeasonAchievementProgressInfo& progress = found == list.end() ? *list.Add() : *found;
    // The mark that the points were taken goes with the count, so they can be earned again.
    if (Deeds::IsCountedAnew({ResetOf(achievement), 0}, progress.lastupdatetime(), now)) progress.Clear();
    // Set after Clear, which wipes the key too.
    progress.set_achievementmemberkey(key);
    return progress;
}

bool IsWaiting(const Caller& caller, const ProtoSeasonAchievementInfo& board,
               const Data::AchievementMemberInfo& achievement, const ProtoSeasonAchievementProgressInfo& progress) {
    const auto& condition = achievement.PlayCondition;
    if (!condition || progress.havereceivepoint()) return false;
    const bool isCounted = PlayConditionTypeUtils::IsAchievementCollecting(condition->Key);
    if (isCounted && progress.completecount() < condition->NeedValueAsInt()) return false;
    // Between the seasons there are none.
    const auto& pages = caller.Rules.Get<Data::AchievementGroupTable>();
    const auto* season =
        caller.Rules.Get<Data::AchievementDataTable>().TryGetValue(AchievementKey(board.achievementseasonkey()));
    // The table holds achievements of other seasons as well. Only those on a page of this board's
    // season have points to give here.
    return season && std::ranges::any_of(season->GroupKeys, [&](const AchievementGroupKey& page) {
               return pages[page].Find(achievement.Key) != nullptr;
           });
}

void Add(Caller& caller, PlayEventType deed, int amount, const std::string& about) {
    // Turns the board to the season that is on before anything is counted.
    if (amount == 0 || Board(caller).achievementseasonkey().empty()) return;
    for (const Data::AchievementMemberInfo& achievement : caller.Rules.Get<Data::AchievementMemberTable>().Values()) {
        const auto& condition = achievement.PlayCondition;
        if (!condition || condition->Key != deed || condition->Value1 != about) continue;
        // Counted by its condition alone, even if it is not part of this season. IsWaiting sorts
        // that out when points are claimed.
        ProtoSeasonAchievementProgressInfo& progress = ProgressOf(Board(caller), achievement, caller.Now);
        progress.set_completecount(progress.completecount() + amount);
        // By this time ProgressOf tells at the next deed whether a new day or week has begun.
        progress.set_lastupdatetime(caller.Now.GetValue());
    }
}

}
