#pragma once

#include "World/Buildings/Fwd.h"

namespace Nimb::Game::BuildingInstaller {

// All that makes, finds and changes buildings. Needs the roaming world.
void InstallBindings(Container& container);

}
