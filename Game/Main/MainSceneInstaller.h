#pragma once

#include "Game/Main/Fwd.h"

namespace Nimb::Game::MainSceneInstaller {

// All of the main scene's services: its ground first, then what the features bring, then what nobody brought. The
// transactor is ready afterwards.
void InstallBindings(Container& container);

}
