/*
 * Rounds places to the grids of blocks and building parts, and finds where a neighbouring part
 * goes.
 */
#include "Base/Geometry/BlockCoord.h"

#include <fmt/format.h>

#include "Base/Geometry/BlockCube.h"
#include "Base/Numbers/Rounding.h"
#include "Engine/Core/Print.h"

namespace Nimb::Base {

// Doubling comes before rounding: 0.25 becomes 0.5 and then 0, while 0.75 becomes 1.5 and then 2.
BlockCoord3 BlockCoord3::Round(Vector3 v) {
    return {RoundHalfToEven(v.x * 2), RoundHalfToEven(v.z * 2), RoundHalfToEven(v.y * 2)};
}

std::string BlockCoord3::ToString() const { return fmt::format("[{}, {}, {}]", DoubledX, DoubledZ, DoubledY); }

BlockCoord2 BlockCoord2::FromUnitByFloor(float x, float z) {
    return {UHalfMeter::FromUnitByFloor(x), UHalfMeter::FromUnitByFloor(z)};
}

// The size is the distance between two cells and not their number, so a box within one cell gives
// zero.
void UBlock2::MinMax(const BlockCube& cube, UBlock2& min, UBlock2& size) {
    min = Round(cube.Min.To2());
    size = Round(cube.Max().To2()) - min;
}

// Sideways the step is one grid cell whatever the size. Upwards the height grows by the size, and
// downwards the place stays the same.
BuildingBlockCoord BuildingBlockCoord::GetAdjacent(Dir3 direction, const UMeter3& size) const {
    if (!IsSide(direction)) return GetHardMagnetPosition(direction, size);
    const Vector3Int step = Base::ToUnit(direction);
    return *this + BuildingBlockCoord(step.x, step.z, 0);
}

BuildingBlockCoord BuildingBlockCoord::GetHardMagnetPosition(Dir3 direction, const UMeter3& size) const {
    return direction == Dir3::Up ? BuildingBlockCoord(X, Z, Height + size.Y) : *this;
}

std::string BuildingBlockCoord::ToString() const { return fmt::format("({}, {} / {})", X, Z, Height); }

}
