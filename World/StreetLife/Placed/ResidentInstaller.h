#pragma once

#include "World/StreetLife/Fwd.h"

// Those who live in the village, as they stand in its buildings; their pictures, and the trains.
namespace Nimb::Game::ResidentInstaller {

// Needs the roaming world with its buildings, the player's records, the island and a camera.
void InstallBindings(Container& container);

}
