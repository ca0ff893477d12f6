#pragma once

#include "World/Core/Fwd.h"

// The world of villages, with what places, culls and draws all that other modules put into it. It lives below a scene
// object "WorldRoaming". That name is also the id of the World, its EntityManager, the root Transform, the
// RenderMaskProvider, the RenderMaskManager and the ElementMaskManager.
namespace Nimb::Game::RoamingWorld {

// Culls by the FrustumFrameBuffer that is bound by then. The world is there at once, its systems when the container
// starts.
void InstallBindings(Container& container);

}
