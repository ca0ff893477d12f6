/*
 * Turns, inverts and converts grid directions by looking them up in two constant tables. The
 * number of the enumerator is the row, so the rows must keep the order of Dir2 and Dir3. Metre and
 * chunk steps are built from the unit step, while the way back compares the components of an
 * offset or vector.
 */
#include "Base/Geometry/Direction.h"

#include "Engine/Core/Errors.h"

namespace Nimb::Base {

namespace {

struct Turns {
    Dir2 Opposite, Clockwise, CounterClockwise;
    int AngleFromRight, AngleFromUp;
};

constexpr std::array<Vector3Int, 6> Steps{{{0, 0, 1}, {0, 0, -1}, {-1, 0, 0}, {1, 0, 0}, {0, 1, 0}, {0, -1, 0}}};
constexpr std::array<Turns, 4> TurnsOf{{{Dir2::Back, Dir2::Right, Dir2::Left, 90, 0},
                                        {Dir2::Forward, Dir2::Left, Dir2::Right, 270, 180},
                                        {Dir2::Right, Dir2::Forward, Dir2::Back, 180, 270},
                                        {Dir2::Left, Dir2::Back, Dir2::Forward, 0, 90}}};

template <class Value, std::size_t Size, class Direction>
const Value& Of(const std::array<Value, Size>& values, Direction direction) {
    const auto index = static_cast<std::size_t>(direction);
    // The cast to unsigned turns a negative number into a huge index, so one comparison catches
    // both ends.
    if (index >= Size) ThrowOutOfRange("thiz", static_cast<int>(direction));
    return values[index];
}

}

Dir2 Invert(Dir2 direction) { return Of(TurnsOf, direction).Opposite; }
// Up has the step (0, 1, 0), which negated is (0, -1, 0) and so Down.
Dir3 Invert(Dir3 direction) { return Dir3Helper::FromVector(ToFloat(-ToUnit(direction))); }
Dir2 CW(Dir2 direction) { return Of(TurnsOf, direction).Clockwise; }
Dir2 CCW(Dir2 direction) { return Of(TurnsOf, direction).CounterClockwise; }
bool IsSide(Dir3 direction) { return ToUnit(direction).y == 0; }

Vector3Int ToUnit(Dir2 direction) {
    // Called only for its range check: 4 is no Dir2, but cast to Dir3 it would pass as Up.
    Of(TurnsOf, direction);
    return ToUnit(static_cast<Dir3>(direction));
}
Vector3Int ToUnit(Dir3 direction) { return Of(Steps, direction); }
UMeter2 ToMeter(Dir2 direction) { return UMeter3(ToUnit(direction)).To2(); }
UMeter3 ToMeter(Dir3 direction) { return UMeter3(ToUnit(direction)); }
UChunk2 ToChunk(Dir2 direction) { return UChunk2(ToMeter(direction).Untype()); }

int GetAngleFromRight(Dir2 direction) { return Of(TurnsOf, direction).AngleFromRight; }
int GetAngleFromUp(Dir2 direction) { return Of(TurnsOf, direction).AngleFromUp; }

Dir2 Dir2Helper::FromChunk(const UChunk2& offset) {
    if (offset.X != UChunk::Zero) return offset.X > UChunk::Zero ? Dir2::Right : Dir2::Left;
    if (offset.Z != UChunk::Zero) return offset.Z > UChunk::Zero ? Dir2::Forward : Dir2::Back;
    throw ArgumentException("Invalid input chunk: " + offset.ToString());
}

Dir3 Dir3Helper::FromVector(Vector3 v) {
    // A vector of length 1 has at most one component beyond 0.9, since two would need 0.81 + 0.81.
    // For longer vectors the order of the tests decides.
    constexpr float along = 0.9f;
    if (v.x > along) return Dir3::Right;
    if (v.x < -along) return Dir3::Left;
    if (v.z > along) return Dir3::Forward;
    if (v.z < -along) return Dir3::Back;
    if (v.y > along) return Dir3::Up;
    if (v.y < -along) return Dir3::Down;
    throw ArgumentException("Invalid input vector: " + ToString(v));
}

}
