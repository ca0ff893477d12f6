#pragma once

#include "Game/Modes/Fwd.h"
#include "Game/Travel/Fwd.h"

// The modes in which the player looks at villages, and the ways between them.
namespace Nimb::Game {

class ImmediatelyVillageVisitService;
class VillageExploreTransition;
class VillageMoveAnimationService;
class VillageVisits;
struct ISomeoneVillageModeStarter;
struct IUnknownVillageModeStarter;
struct IVillageExploreTransitioner;

}
