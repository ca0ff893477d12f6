#pragma once

#include "Features/MultiPlay/Standalone/Fwd.h"

namespace Nimb::Game::MultiPlayStandaloneCoreInstaller {

// In place of the ground of the main scene: the data that the game has downloaded before, a new player, and a server
// that answers nothing.
void InstallBindings(Container& container);

}
