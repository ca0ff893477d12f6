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

}

ProtoSeasonAchievementInfo& Board(Caller& caller) {
    ProtoSeasonAchievementInfo& board = *caller.Player.mutable_liveops()->mutable_board();
    const auto* season = caller.Rules.Get<Data::AchievementDataTable>().TryGetCurrentInfo(caller.Now);
    const std::string key = season ? season->Key.ToString() : "";
    if (board.achievementseasonkey() != key) {
        board.Clear();
        board.set_achievementseasonkey(key);
    }
    return board;
}

ProtoSeasonAchievementProgressInfo& ProgressOf(Caller& caller, const Data::AchievementMemberInfo& achievement) {
    auto& list = *Board(caller).mutable_progresslist();
    const std::string key = achievement.Key.ToString();
    const auto found = std::ranges::find(list, key, &ProtoSeasonAchievementProgressInfo::achievementmemberkey);
    ProtoSeasonAchievementProgressInfo& progress = found == list.end() ? *list.Add() : *found;
    if (Deeds::IsCountedAnew({ResetOf(achievement), 0}, progress.lastupdatetime(), caller.Now)) progress.Clear();
    progress.set_achievementmemberkey(key);
    return progress;
}

void Add(Caller& caller, PlayEventType deed, int amount, const std::string& about) {
    if (amount == 0 || Board(caller).achievementseasonkey().empty()) return;
    for (const Data::AchievementMemberInfo& achievement : caller.Rules.Get<Data::AchievementMemberTable>().Values()) {
        const auto& condition = achievement.PlayCondition;
        if (!condition || condition->Key != deed || condition->Value1 != about) continue;
        ProtoSeasonAchievementProgressInfo& progress = ProgressOf(caller, achievement);
        progress.set_completecount(progress.completecount() + amount);
        progress.set_lastupdatetime(caller.Now.GetValue());
    }
}

}
