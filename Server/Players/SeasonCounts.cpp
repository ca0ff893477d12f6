#include "Server/Players/SeasonCounts.h"

#include <algorithm>

#include "Data/Tables/Achievements/AchievementTables.h"
#include "Data/Tables/Shops/PurchasableCountResetInfo.h"
#include "Saves.pb.h"
#include "Server/Calls/CallTable.h"
#include "Server/Content/GameRules.h"
#include "Server/Players/Deeds.h"

namespace Nimb::Server::SeasonCounts {

using namespace Protocol;

namespace {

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

}

ProtoSeasonAchievementInfo& Board(Caller& caller) {
    Saves::LiveOps& saved = *caller.Player.mutable_liveops();
    ProtoSeasonAchievementInfo& board = *saved.mutable_board();
    const std::string season = SeasonAt(caller, caller.Now);
    if (board.achievementseasonkey() != season) {
        *saved.mutable_lastboard() = std::exchange(board, {});
        board.set_achievementseasonkey(season);
    }
    return board;
}

Claimed FindClaimed(Caller& caller) {
    ProtoSeasonAchievementInfo& board = Board(caller);
    ProtoSeasonAchievementInfo& last = *caller.Player.mutable_liveops()->mutable_lastboard();
    const auto isOfLast = [&](UtcTime time) { return SeasonAt(caller, time) == last.achievementseasonkey(); };
    const auto time = last.achievementseasonkey().empty() ? std::nullopt : Deeds::FindRightMoment(caller.Now, isOfLast);
    return time ? Claimed{last, *time} : Claimed{board, caller.Now};
}

ProtoSeasonAchievementProgressInfo& ProgressOf(ProtoSeasonAchievementInfo& board,
                                               const Data::AchievementMemberInfo& achievement, UtcTime now) {
    auto& list = *board.mutable_progresslist();
    const std::string key = achievement.Key.ToString();
    const auto found = std::ranges::find(list, key, &ProtoSeasonAchievementProgressInfo::achievementmemberkey);
    ProtoSeasonAchievementProgressInfo& progress = found == list.end() ? *list.Add() : *found;
    if (Deeds::IsCountedAnew({ResetOf(achievement), 0}, progress.lastupdatetime(), now)) progress.Clear();
    progress.set_achievementmemberkey(key);
    return progress;
}

void Add(Caller& caller, PlayEventType deed, int amount, const std::string& about) {
    if (amount == 0 || Board(caller).achievementseasonkey().empty()) return;
    for (const Data::AchievementMemberInfo& achievement : caller.Rules.Get<Data::AchievementMemberTable>().Values()) {
        const auto& condition = achievement.PlayCondition;
        if (!condition || condition->Key != deed || condition->Value1 != about) continue;
        ProtoSeasonAchievementProgressInfo& progress = ProgressOf(Board(caller), achievement, caller.Now);
        progress.set_completecount(progress.completecount() + amount);
        progress.set_lastupdatetime(caller.Now.GetValue());
    }
}

}
