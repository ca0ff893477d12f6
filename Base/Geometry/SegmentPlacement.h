#pragma once

#include <string_view>

#include "Base/Geometry/RotationCW4.h"

namespace Nimb::Base {

// Where a building stands in its cell.
struct SegmentPlacement {
    CChunk2 ChunkMin;
    RotationCW4 Rotation = RotationCW4::_0;

    // Of "3,-2,1". Throws an IndexOutOfRangeException for fewer than three parts and a FormatException for other text.
    static SegmentPlacement Parse(std::string_view text);
    // What Parse reads.
    std::string ToStringForConsoleArgs() const;
    std::string ToString() const;

    constexpr bool operator==(const SegmentPlacement&) const = default;
    constexpr int GetHashCode() const { return CombineHash(ChunkMin.GetHashCode(), static_cast<int>(Rotation)); }
};

struct PositionAndRotation {
    Vector3 Position;
    // In degrees.
    Vector3 EulerAngle;

    Quaternion Rotation() const { return Quaternion::Euler(EulerAngle); }
    void SetRotation(Quaternion rotation) { EulerAngle = rotation.EulerAngles(); }

    // Exactly the same numbers, where == accepts what nobody can see.
    bool Equals(const PositionAndRotation& other) const;
    friend bool operator==(const PositionAndRotation& a, const PositionAndRotation& b);
    static void Describe(Record<PositionAndRotation>& record);
};

}
