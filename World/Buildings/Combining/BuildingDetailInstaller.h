#pragma once

#include "World/Buildings/Fwd.h"

namespace Nimb::Game::BuildingDetailInstaller {

// Draws buildings: as boxes from afar, and in detail as far as the device can bear.
void InstallBindings(Container& container);

}
