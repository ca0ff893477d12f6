#pragma once

#include <vector>

#include "Engine/Core/Event.h"
#include "Engine/Entities/Entity.h"
#include "Protocol/CellSimple.h"
#include "World/Streaming/Explore/Fwd.h"

namespace Nimb::Game {

struct VillageExploreStreamerEventBus {
    // The list holds for the call alone.
    Event<const std::vector<FZone2>&> OnRenderAreaChanged;
    // With the render group of the cell.
    Event<const FCell2&, const Protocol::CellSimple&, Entity> OnCreateOwnedCell;
};

}
