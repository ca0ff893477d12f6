#pragma once

#include <string>

#include "Features/LiveOps/Events/Fwd.h"

namespace Nimb::Game {

class PlayConditionTextBuilder;

// What a mission asks of the player: in words of its own, or in those of its condition.
std::string DescribeMission(const EventMissionMemberInfo& mission, const PlayConditionTextBuilder& conditionTexts,
                            const TextRepo& texts);

}
