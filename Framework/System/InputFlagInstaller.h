#pragma once

#include "Framework/System/Fwd.h"

namespace Nimb::Framework::InputFlagInstaller {

// Binds the back key with its root handler, and the flags that keep the player's input away.
void InstallBindings(Container& container);

}
