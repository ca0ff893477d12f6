/*
 * Turns placements into text and back, and compares positions with angles in two degrees of
 * strictness.
 */
#include "Base/Geometry/SegmentPlacement.h"

#include <fmt/format.h>

#include "Base/Numbers/NearlyEqual.h"
#include "Base/Numbers/ParseInteger.h"
#include "Engine/Core/EnumNames.h"
#include "Engine/Core/Errors.h"
#include "Engine/Core/Print.h"
#include "Engine/Core/Text.h"

namespace Nimb::Base {

SegmentPlacement SegmentPlacement::Parse(std::string_view text) {
    const auto parts = Split(text, ',');
    // Checked before the parts are indexed. Parts after the third are ignored.
    if (parts.size() < 3) throw IndexOutOfRangeException("A placement has three parts.");
    return {{ParseInteger<int>(parts[0]), ParseInteger<int>(parts[1])},
            static_cast<RotationCW4>(ParseInteger<int>(parts[2]))};
}

std::string SegmentPlacement::ToStringForConsoleArgs() const {
    // The rotation is written as its number because Parse reads an integer there. ToString writes
    // the name instead, which Parse does not accept.
    return fmt::format("{},{},{}", ChunkMin.X, ChunkMin.Z, static_cast<int>(Rotation));
}

std::string SegmentPlacement::ToString() const {
    return fmt::format("ChunkMin={}, Rot={}", ChunkMin, EnumName(Rotation));
}

bool PositionAndRotation::Equals(const PositionAndRotation& other) const {
    // Angles are compared as numbers, so 0 and 360 degrees differ although they turn alike.
    return Position == other.Position && EulerAngle == other.EulerAngle;
}

bool operator==(const PositionAndRotation& a, const PositionAndRotation& b) {
    return AreNearlyEqual(a.Position, b.Position) && AreNearlyEqual(a.EulerAngle, b.EulerAngle);
}

}
