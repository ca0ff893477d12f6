#pragma once

#include "Features/MultiPlay/Room/Fwd.h"

// The characters of a room's players as each device shows them, how they hit each other, and what keeps the village
// around them alike for all.
namespace Nimb::Game {

class MultiPlayConstSettings;
class MultiPlayMypoColliderBehaviour;
class MultiPlayTrackingGuideService;
class PlayMapSettings;
class PlayerAvatar;
class PlayerDisguise;
class PlayerHitEffect;
class PlayerLooks;
class PlayerScale;
class TeamSettings;

}
