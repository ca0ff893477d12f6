#pragma once

#include <string>

#include "Features/LiveOps/Achievements/Fwd.h"

namespace Nimb::Game {

// What the player has to do for it.
std::string DescribeAchievement(const AchievementAccountInfo& achievement, const TextRepo& texts,
                                const PlayConditionTextBuilder& conditions);

}
