#pragma once

#include "Base/Geometry/RotationCW4.h"
#include "World/Core/Fwd.h"

// Apart from the placement of the same name, which lies within a cell.
namespace Nimb::Game::WorldCoreModule {

// Where a building stands in the scene.
struct SegmentPlacement {
    FChunk2 Pivot;
    RotationCW4 Rotation = RotationCW4::_0;

    // The smallest chunk of its footprint, whose size is that before the turn.
    FChunk2 CalculateMin(const UChunk2& size) const { return GetMinPosition(Pivot, size, Rotation); }
    Matrix4x4 CalculateTRS() const;

    constexpr bool operator==(const SegmentPlacement&) const = default;
    constexpr int GetHashCode() const { return CombineHash(Pivot.GetHashCode(), static_cast<int>(Rotation)); }
    std::string ToString() const;
};

}
