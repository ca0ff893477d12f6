#pragma once

#include <string>

#include "Base/Records/RewardGroup.h"
#include "Base/Types/PipoKeys.h"
#include "Features/CityTour/Fwd.h"

// What the end of a tour brings.
namespace Nimb::Game::CityTourRewardUtil {

RewardGroup CollectRewardGroup(const Protocol::ProtoDiscardCityTourRes& answer);
RewardGroup CollectRewardGroup(const Protocol::ProtoGetCityTourRewardHistoryRes& answer);
// A Pipo who has reached his highest level before is left out, and what came in his place stands alone. The reward of
// the Pipo may be null.
RewardGroup CollectRewardGroup(const std::string& receivedRewardJsonStr,
                               const Protocol::ProtoItemUpdateResult* pipoReward, PerkKey receivedPerkPipoKey);

}
