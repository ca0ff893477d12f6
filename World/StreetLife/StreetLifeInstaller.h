#pragma once

#include "World/StreetLife/Fwd.h"

// Cars, and people who walk by.
namespace Nimb::Game::StreetLifeInstaller {

// Needs the roaming world.
void InstallBindings(Container& container);

}
