#pragma once

#include "World/Buildings/Fwd.h"

namespace Nimb::Game::BuildingInstaller {

// The factory of buildings, with all that it is made of. Needs the world and its root.
void InstallFactory(Container& container);

}
