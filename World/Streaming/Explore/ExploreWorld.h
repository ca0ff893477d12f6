#pragma once

#include "World/Streaming/Explore/Fwd.h"

// The world in which the island is seen from high above. It lives below a scene object "WorldExplore", which rests
// until the WorldManager enters it. That name is also the id of the World, its EntityManager and the root Transform.
namespace Nimb::Game::ExploreWorld {

inline const InternedText WorldId{"WorldExplore"};

void InstallBindings(Container& container);

}
