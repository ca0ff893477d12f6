/*
 * Converts a placement to a scene matrix, which moves to the pivot and turns about the up axis
 * without scaling, and to text.
 */
#include "World/Core/SegmentPlacement.h"

#include <fmt/format.h>

#include "Engine/Core/EnumNames.h"

namespace Nimb::Game::WorldCoreModule {

Matrix4x4 SegmentPlacement::CalculateTRS() const {
    return Matrix4x4::TRS(Pivot.ToUnit3F(), RotationCW4Utils::GetQuaternionAroundUpAxis(Rotation), Vector3::One);
}

std::string SegmentPlacement::ToString() const {
    return fmt::format("Pivot={}, Rot={}", Pivot.ToString(), EnumName(Rotation));
}

}
