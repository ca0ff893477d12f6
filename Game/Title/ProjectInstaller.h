#pragma once

#include "Game/Title/Fwd.h"

namespace Nimb::Game {

// Binds what all scenes of the game share and what lasts as long as the process.
namespace ProjectInstaller {

// Does nothing the second time.
void InstallBindings(Container& project);

}

// The settings of the process, applied once.
namespace AppConfigurator {

void Init();

}

}
