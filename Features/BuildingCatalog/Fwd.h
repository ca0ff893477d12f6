#pragma once

#include "Game/Openers/Fwd.h"
#include "Game/Roaming/Fwd.h"

// Where the player chooses what to build next.
namespace Nimb::Game {

class BuildingCatalogServant;

}
