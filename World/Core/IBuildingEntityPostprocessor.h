#pragma once

#include "Base/Geometry/Cell.h"
#include "Base/Types/BuildingKeys.h"
#include "World/Core/Fwd.h"

namespace Nimb::Game {

// A component on the root of a building's template that adds what its building needs in the world.
struct IBuildingEntityPostprocessor {
    virtual ~IBuildingEntityPostprocessor() = default;
    // Once, when the building has been made from the template.
    virtual void OnCreateSceneObject(SegmentGuid segment, const FCell2& cell, EntityManager& entities) = 0;
};

}
