#pragma once

#include <string>

#include "Base/Types/PlayEventType.h"
#include "Server/Fwd.h"

namespace Nimb::Data {
struct AchievementMemberInfo;
}

// What the achievements of a season count, from its first second, whether the player has opened the board or not.
namespace Nimb::Server::SeasonCounts {

// Of the season that is on, all new when another begins. Without a key between seasons.
Protocol::ProtoSeasonAchievementInfo& Board(Caller& caller);
// Some begin anew with each day or each week.
Protocol::ProtoSeasonAchievementProgressInfo& ProgressOf(Caller& caller,
                                                         const Data::AchievementMemberInfo& achievement);
void Add(Caller& caller, PlayEventType deed, int amount, const std::string& about);

}
