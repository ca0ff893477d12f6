#pragma once

#include "Features/VillageEdit/Fwd.h"

namespace Nimb::Game::HeldSegmentInstaller {

// What all modes need in which the player holds a building, besides a SegmentOccupancyModel.
void InstallBindings(Container& container);

}
