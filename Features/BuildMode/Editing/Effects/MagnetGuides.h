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

    Matrix4x4 ToMatrix() const { return Matrix4x4::TRS(Position, Rotation, Scale); }
};

// Magnets and root points outside the selected group as of the last time that it was found out.
namespace MagnetGuides {

// These two hold nothing yet.
std::vector<MagnetGuide> OfHardMagnets(EntityManager& entities);
std::vector<MagnetGuide> OfSoftMagnets(EntityManager& entities, const MagnetOccupancySystem& magnets,
                                       const SpaceOccupancySystem& space);
// What would hold a part of the shell there, be it the ground or its neighbours.
std::vector<MagnetGuide> OfSupports(EntityManager& entities, const MagnetOccupancySystem& magnets,
                                    const BlockPlacement& placement, const BlockTemplateInfo& shape);
// Where a block of that shape rests, from the middle of its bottom. Those that fill their cell need no sign of it.
std::vector<MagnetGuide> OfRoots(const BlockTemplateInfo& shape);
// Where decorations rest already.
std::vector<MagnetGuide> OfOccupiedMagnets(EntityManager& entities);

}

}
