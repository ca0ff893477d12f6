#pragma once

#include <functional>
#include <optional>
#include <string>
#include <string_view>

#include "Base/Types/PlayEventType.h"
#include "Server/Fwd.h"

namespace Nimb::Data {
class QuestMemberInfo;
struct PurchasableCountResetInfo;
}

// What players have done, for all that counts it: quests, missions, and the level of the home.
namespace Nimb::Server::Deeds {

// Counted since the player's first day, and by events.
void CountForever(Caller& caller, PlayEventType deed, int amount = 1, const std::string& about = {});
// Counted by the quest that is played, by the missions of the day, by what the next home level asks for, and by events.
void Count(Caller& caller, PlayEventType deed, int amount = 1, const std::string& about = {});

// What a quest counts, when it begins.
std::string BeginQuest(const Data::QuestMemberInfo& quest);
// Clocks differ, so what is right within a minute is right. Gives the moment for which it is, which is now if possible.
std::optional<UtcTime> FindRightMoment(UtcTime now, const std::function<bool(UtcTime)>& isRight);
// Whether a later day of the game has begun, so that what is allowed once in a day is allowed anew.
bool IsOfAnotherDay(std::int64_t timeMilliSec, UtcTime now);
// Whether that purchase counts no more.
bool IsCountedAnew(const Data::PurchasableCountResetInfo& reset, std::int64_t purchaseMilliSec, UtcTime now);
// The missions of today, all new when a day of the game begins.
Protocol::ProtoGetDailyMission3InfoRes& DailyMissions(Caller& caller);

}
