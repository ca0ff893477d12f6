#pragma once

#include <functional>

#include "Game/Modes/Fwd.h"

namespace Nimb::Game::GameModeInstaller {

using MakeExitHandler = std::function<std::shared_ptr<IGameModeExitHandler>(Container&)>;

// The activities go behind everything else below the interface's root. The default exit handler needs the manager, so
// it is made once that is there.
void InstallBindings(Container& container, Transform& interfaceRoot, MakeExitHandler makeDefaultExitHandler);

}
