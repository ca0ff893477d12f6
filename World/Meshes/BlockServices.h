#pragma once

#include "Engine/Objects/Fwd.h"
#include "World/Meshes/Fwd.h"

namespace Nimb::Engine {
class Container;
}

namespace Nimb::Game {

// Gives a component of a block that was placed in the world the services it takes, if it takes any. It is enabled by
// then.
void GiveServices(Component& component, Container& container);

}
