#pragma once

#include "Features/VillageEdit/Fwd.h"

namespace Nimb::Game::RoadEditModeInstaller {

// The tiles of the village, as copies that last as long as the container. Whoever changes them there needs an
// EditHistory, a SegmentOccupancyModel and a TileEditResultStore beside them.
void InstallBindings(Container& container);

}
