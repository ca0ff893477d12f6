#pragma once

#include <functional>

#include "Game/Modes/Fwd.h"

namespace Nimb::Game::GameModeInstaller {

using MakeExitHandler = std::function<std::shared_ptr<IGameModeExitHandler>(Container&)>;

// The activities go behind everything else below the interface's root. The default exit handler is made when it is
// needed, as it needs the manager itself.
void InstallBindings(Container& container, Transform& interfaceRoot, MakeExitHandler makeDefaultExitHandler);

}
