#pragma once

#include <string>

#include "Base/Types/PlayEventType.h"
#include "Server/Fwd.h"

namespace Nimb::Data {
class EventDataInfo;
}

// What the missions of events count, from the first second of their event, whether the player has opened it or not.
namespace Nimb::Server::EventCounts {

void Add(Caller& caller, PlayEventType deed, int amount = 1, const std::string& about = {});
int CountOf(const Saves::Player& player, const std::string& mission);
// Those without a period always are.
bool IsOn(const Data::EventDataInfo& event, UtcTime time);

}
