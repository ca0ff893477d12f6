#pragma once

#include "World/Streaming/Fwd.h"

namespace Nimb::Game {

// All that builds villages in the roaming world, out of the game's art.
namespace WorldInstaller {

void InstallBindings(Container& container);

}

// What decides which villages there are. Needs the player's records.
namespace StreamingInstaller {

void InstallBindings(Container& container);

}

}
