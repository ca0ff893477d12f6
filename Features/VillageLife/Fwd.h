#pragma once

#include "Features/PipoControl/Fwd.h"
#include "Game/Previews/Fwd.h"

// Whom and what the player meets while he walks: who is near, what he can do with him, and what blocks do with the
// player.
namespace Nimb::Game {

class InteractionObjectBubbleCatalog;
class RandomSituationDialoguePipoSpawner;
class UIVillageInteractionPinBubble;
class VillageDirectInteractionBubblePoolManager;
class VillageInteractionConfig;
class VillageInteractionObjectManager;
class VillagerDirectInteractionBubbleBehaviour;
struct VillageInteractionObjectEventBus;

}
