#pragma once

#include "Game/Main/Fwd.h"

namespace Nimb::Game {

// A plan of the player's buildings, until there is a world to stand in.
void AddVillagePlan(Scene& scene);

}
