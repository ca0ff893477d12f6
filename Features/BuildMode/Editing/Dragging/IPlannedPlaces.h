#pragma once

#include <optional>

#include "Base/Geometry/BlockTransform.h"
#include "Features/BuildMode/Editing/Fwd.h"

namespace Nimb::Game {

struct DragRays;

// Where a plan wants blocks. Whoever drags one there means that place, whatever lies before or behind it.
struct IPlannedPlaces {
    virtual ~IPlannedPlaces() = default;
    // The nearest place for blocks of a kind that the player points at.
    virtual std::optional<BlockTransform> Find(BlockKey block, const DragRays& rays) const = 0;
};

}
