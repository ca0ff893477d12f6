#pragma once

#include <string>

#include "Base/Types/PlayEventType.h"
#include "Base/Types/TimeValues.h"
#include "Server/Fwd.h"

namespace Nimb::Data {
struct AchievementMemberInfo;
}

// What the achievements of a season count, from its first second, whether the player has opened the board or not.
namespace Nimb::Server::SeasonCounts {

// Of the season that is on, all new when another begins. Without a key between seasons.
Protocol::ProtoSeasonAchievementInfo& Board(Caller& caller);
// What was reached on the board of the season before and not taken comes by mail. That board is gone then.
void EndLastBoard(Caller& caller);
// Where something is claimed, and the moment that counts there.
struct Claimed {
    Protocol::ProtoSeasonAchievementInfo& Board;
    UtcTime Time;
};
// Clocks differ, so that the board of the season before can be claimed for a minute longer.
Claimed FindClaimed(Caller& caller);
// Whether the player has yet to take the points of an achievement. Of those that are not counted, only the client knows
// whether they are done.
bool IsWaiting(const Caller& caller, const Protocol::ProtoSeasonAchievementInfo& board,
               const Data::AchievementMemberInfo& achievement,
               const Protocol::ProtoSeasonAchievementProgressInfo& progress);
// Some begin anew with each day or each week.
Protocol::ProtoSeasonAchievementProgressInfo& ProgressOf(Protocol::ProtoSeasonAchievementInfo& board,
                                                         const Data::AchievementMemberInfo& achievement, UtcTime now);
void Add(Caller& caller, PlayEventType deed, int amount, const std::string& about);

}
