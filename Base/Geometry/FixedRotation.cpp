/*
 * Converts between free rotations and the 24 block rotations made of an axis and a spin in quarter
 * turns. Quaternions and matrices are composed in the same order, first the spin about Up and then
 * the tilt of Up onto the axis, so Round can undo the tilt and measure the spin that is left.
 * Whole-number vectors use matrices computed at compile time, which keeps them free of rounding.
 */
#include "Base/Geometry/FixedRotation.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>

#include "Base/Geometry/RotationCW4.h"
#include "Base/Numbers/Rounding.h"
#include "Engine/Core/EnumNames.h"
#include "Engine/Core/Errors.h"
#include "Engine/Objects/Transform.h"

namespace Nimb::Base {

namespace {

// In the order of Dir3.
constexpr std::array<TurnMatrix, 6> Tilts{{{{1, 0, 0}, {0, 0, 1}, {0, -1, 0}},
                                           {{-1, 0, 0}, {0, 0, -1}, {0, -1, 0}},
                                           {{0, 0, 1}, {-1, 0, 0}, {0, -1, 0}},
                                           {{0, 0, -1}, {1, 0, 0}, {0, -1, 0}},
                                           {},
                                           {{1, 0, 0}, {0, -1, 0}, {0, 0, -1}}}};
// All that there are, by the axis and the spin: an editor turns thousands of blocks in each frame.
constexpr auto TurnMatrices = [] {
    std::array<std::array<TurnMatrix, 4>, Tilts.size()> turns;
    for (std::size_t axis = 0; axis < turns.size(); ++axis) {
        for (int spin = 0; spin < 4; ++spin) {
            // The right factor acts first. For axis Forward and spin 1, the spin takes Z to (1, 0,
            // 0), and the tilt leaves that vector where it is.
            turns[axis][static_cast<std::size_t>(spin)] = Tilts[axis] * FixedRotation::RotateY(spin);
        }
    }
    return turns;
}();

std::size_t IndexOf(Dir3 direction) {
    const auto index = static_cast<std::size_t>(direction);
    // Unpacking does not check the axis, so a packed 37 arrives here as axis 7 and throws.
    if (index >= Tilts.size()) ThrowOutOfRange("thiz", static_cast<int>(direction));
    return index;
}

// In degrees, counting a turn about Down as negative.
float SpinAboutUp(Quaternion rotation) {
    // Rounding can push w slightly past 1, where acos would give NaN. A quarter turn about Up has
    // w and y near 0.707, so the half angle is 45 degrees and the result 90.
    const float halfAngle = std::acos(std::clamp(rotation.w, -1.0f, 1.0f));
    const float sine = std::sin(halfAngle);
    return sine == 0 ? 0 : halfAngle * 2 * RadiansToDegrees * (rotation.y / sine);
}

}

FixedAngle FixedAngle::Round(float eulerAngle) {
    // -100 wraps to 260, and 260 / 90 = 2.89 becomes 3. 359 becomes 4, which the FixedAngle
    // constructor masks to 0.
    const float wrapped = std::clamp(eulerAngle - std::floor(eulerAngle / 360) * 360, 0.0f, 360.0f);
    return FixedAngle(RoundHalfToEven(wrapped / 90));
}

FixedRotation FixedRotation::Round(Quaternion rotation) {
    const Dir3 axis = Vector3ToDir(rotation * Vector3::Up);
    // The inverse tilt on the left cancels the tilt that was applied last, which leaves a turn
    // about Up.
    const Quaternion spin = GetRotationFromUp(axis).Inverse() * rotation;
    return {axis, FixedAngle::Round(SpinAboutUp(spin))};
}

FixedRotation FixedRotation::Round(const Transform& transform) { return Round(transform.Rotation()); }

Dir3 FixedRotation::Vector3ToDir(Vector3 v) {
    // Stricter than Dir3Helper::FromVector: a vector of length 1 may lean only about 8 degrees off
    // the axis.
    constexpr float along = 0.99f;
    if (v.x < -along) return Dir3::Left;
    if (v.x > along) return Dir3::Right;
    if (v.z < -along) return Dir3::Back;
    if (v.z > along) return Dir3::Forward;
    if (v.y < -along) return Dir3::Down;
    if (v.y > along) return Dir3::Up;
    throw ArgumentException("Convert failed: " + Engine::ToString(v));
}

Quaternion FixedRotation::FromTo(const FixedRotation& fromRotation, const FixedRotation& toRotation) {
    return toRotation.ToRotation() * fromRotation.ToRotation().Inverse();
}

TurnMatrix FixedRotation::ToMatrix() const {
    return TurnMatrices[IndexOf(Axis)][static_cast<std::size_t>(Angle.RawValue)];
}

Quaternion FixedRotation::ToRotation() const {
    const auto spin = static_cast<RotationCW4>(Angle.RawValue);
    return GetRotationFromUp(Axis) * RotationCW4Utils::GetQuaternionAroundUpAxis(spin);
}

std::string FixedRotation::ToString() const { return fmt::format("({}, {})", EnumName(Axis), Angle.ToEulerAngle()); }

FixedAngle GetAngleFromUp(Dir3 direction) {
    if (!IsSide(direction)) ThrowOutOfRange("thiz", static_cast<int>(direction));
    // The four sides have the same numbers in Dir2 and Dir3, which makes the cast valid. Left has
    // 270 degrees and gives 3.
    return FixedAngle(GetAngleFromUp(static_cast<Dir2>(direction)) / 90);
}

Quaternion GetRotationFromUp(Dir3 direction) {
    // Holds the same tilts as Tilts, entry for entry, so a change to one table has to be made in
    // the other too.
    static const std::array<Quaternion, 6> rotations{Quaternion::Euler(90, 0, 0),   Quaternion::Euler(90, 180, 0),
                                                     Quaternion::Euler(90, -90, 0), Quaternion::Euler(90, 90, 0),
                                                     Quaternion::Identity,          Quaternion::Euler(180, 0, 0)};
    return rotations[IndexOf(direction)];
}

TurnMatrix GetRotationMatrix(Dir3 direction) { return Tilts[IndexOf(direction)]; }

Dir3 Rotate(Dir3 direction, const FixedRotation& rotation) {
    return Dir3Helper::FromVector(ToFloat(rotation * ToUnit(direction)));
}

}
