#pragma once

#include "World/Land/Fwd.h"

namespace Nimb::Game::LandInstaller {

// What the player can do with the land of the own village.
void InstallBindings(Container& container);
// What keeps it up to date, and the light of the street lamps.
void BuildObjects(Scene& scene);

}
