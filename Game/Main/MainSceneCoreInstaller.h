#pragma once

#include "Game/Main/Fwd.h"

namespace Nimb::Game {

namespace DataServicesInstaller {

// All that reads the downloaded data. Nothing is read before something asks for it.
void InstallBindings(Container& container);

}

namespace BasicServicesInstaller {

// The looks of blocks, buildings, items and residents.
void InstallBindings(Container& container);

}

// The ground of the main scene: the data, the player as the login describes him, and the way to the server. Needs what
// the title scene hands over.
namespace MainSceneCoreInstaller {

void InstallBindings(Container& container);

}

}
