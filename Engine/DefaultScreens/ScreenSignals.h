#pragma once

#include "Engine/DefaultScreens/Fwd.h"
#include "Engine/Objects/SceneObject.h"

namespace Nimb::Engine {

// Lets each signal of the director's timeline call the operation of its name: that of a component on the director's own
// object, or else anywhere in the screen. To be called once the screen has its parts.
void ConnectSignals(const Director& director);

}
