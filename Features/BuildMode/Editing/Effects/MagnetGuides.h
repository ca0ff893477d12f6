#pragma once

#include <vector>

#include "Engine/Core/Rotation.h"
#include "Features/BuildMode/Editing/Fwd.h"

namespace Nimb::Data {
struct BlockTemplateInfo;
}

namespace Nimb::Game {

// A square on the face of a block, in the structure.
struct MagnetGuide {
    Vector3 Position;
    Quaternion Rotation;
    Vector3 Scale;
};

// Magnets outside the selected group that hold nothing yet, as of the last time that it was found out.
namespace MagnetGuides {

std::vector<MagnetGuide> OfHardMagnets(EntityManager& entities);
std::vector<MagnetGuide> OfSoftMagnets(EntityManager& entities, const MagnetOccupancySystem& magnets,
                                       const SpaceOccupancySystem& space);
// What would hold a part of the shell there, be it the ground or its neighbours.
std::vector<MagnetGuide> OfSupports(EntityManager& entities, const MagnetOccupancySystem& magnets,
                                    const BlockPlacement& placement, const BlockTemplateInfo& shape);

}

}
