/*
 * Checks turns by quarters and the directions they lead to: rotations about the axes of space,
 * plain angles, and clockwise turns on the ground. The same turn is followed through its integer,
 * packed and quaternion forms, which must agree. Counts of quarters wrap around after four,
 * whereas enum values out of range throw.
 */
#include <gtest/gtest.h>

#include "Base/Geometry/FixedRotation.h"
#include "Base/Geometry/RotationCW4.h"
#include "Engine/Core/Errors.h"

namespace Nimb::Base {

TEST(FixedRotation, IsTheSameTurnInAllItsForms) {
    for (const Dir3 axis : Dir3Helper::All) {
        for (int turns = 0; turns < 4; ++turns) {
            const FixedRotation rotation(axis, turns);
            EXPECT_EQ(axis, Rotate(Dir3::Up, rotation));
            EXPECT_EQ(rotation, Unpack(rotation.Pack()));
            EXPECT_EQ(rotation, FixedRotation::Round(rotation.ToRotation()));
            // Three different lengths, so that a swapped axis or a wrong sign shows.
            const Vector3Int v{1, 2, 3};
            // Rounding takes away the float error of the quaternion, so that both ways compare
            // exactly.
            EXPECT_EQ(UMeter3(rotation * v), UMeter3::Round(rotation.ToRotation() * ToFloat(v)));
        }
    }
}

TEST(FixedRotation, PacksTheAxisAndTheSpin) {
    // The ones hold the axis and the tens the quarter turns, so 33 is axis 3 with three turns.
    EXPECT_EQ(33, static_cast<int>(FixedRotation(Dir3::Right, 3).Pack()));
    EXPECT_EQ(FixedRotation::UpZero, Unpack(PackedFixedRotation(4)));
    // 40 more is four more quarters, which wraps to the same rotation.
    EXPECT_EQ(FixedRotation::UpZero, Unpack(PackedFixedRotation(44)));
    // No axis has the number 9, and this throws at the latest when the matrix is made.
    EXPECT_THROW(Unpack(PackedFixedRotation(9)).ToMatrix(), ArgumentOutOfRangeException);
    EXPECT_THROW(Unpack(PackedFixedRotation(-7)).ToRotation(), ArgumentOutOfRangeException);
    EXPECT_EQ("(Up, 90)", FixedRotation(Dir3::Up, 1).ToString());
}

TEST(FixedRotation, TurnsClockwise) {
    EXPECT_EQ(Dir3::Right, Rotate(Dir3::Forward, FixedRotation(Dir3::Up, 1)));
    EXPECT_EQ(FixedRotation(Dir3::Up, 3), FixedRotation(Dir3::Up, 1) * FixedRotation(Dir3::Up, 2));
    const FixedRotation from(Dir3::Left, 1), to(Dir3::Forward, 2);
    // FromTo gives the turn to apply after the first rotation, hence on the left.
    EXPECT_EQ(to, FixedRotation::Round(FixedRotation::FromTo(from, to) * from.ToRotation()));
}

TEST(FixedRotation, RefusesWhatLiesAcross) {
    EXPECT_THROW(FixedRotation::Round(Quaternion::Euler(30, 0, 0)), ArgumentException);
    // A tilt of 3 degrees is dropped, and the spin of 80 goes to the nearest quarter, 90.
    EXPECT_EQ(FixedRotation(Dir3::Up, 1), FixedRotation::Round(Quaternion::Euler(3, 80, 0)));
}

TEST(FixedAngle, RoundsToTheNearestQuarter) {
    // Halves go to the even quarter: 45 / 90 = 0.5 becomes 0, 135 gives 1.5 and so 2, and 315
    // gives 3.5 and so 4, which wraps to 0.
    const std::pair<float, int> cases[] = {{44, 0}, {46, 1}, {45, 0}, {135, 2}, {225, 2}, {315, 0}, {-90, 3}, {720, 0}};
    for (const auto& [degrees, turns] : cases) EXPECT_EQ(FixedAngle(turns), FixedAngle::Round(degrees)) << degrees;
    EXPECT_EQ(FixedAngle(3), FixedAngle(-1));
    EXPECT_EQ(FixedAngle::Zero, FixedAngle(3).CW());
}

TEST(Direction, ComesFromTheFirstAxisThatFits) {
    // Up fits as well as Right does, but Right comes first.
    EXPECT_EQ(Dir3::Right, Dir3Helper::FromVector({0.95f, 0.95f, 0}));
    EXPECT_THROW(Dir3Helper::FromVector({0.5f, 0.5f, 0.5f}), ArgumentException);
    // X decides before Z, even though -5 is longer.
    EXPECT_EQ(Dir2::Right, Dir2Helper::FromChunk({2, -5}));
    EXPECT_EQ(Dir2::Back, Dir2Helper::FromChunk({0, -1}));
    EXPECT_THROW(Dir2Helper::FromChunk({0, 0}), ArgumentException);
}

TEST(Direction, TurnsAndTurnsBack) {
    for (const Dir2 direction : Dir2Helper::All) {
        EXPECT_EQ(direction, CCW(CW(direction)));
        EXPECT_EQ(Invert(direction), CW(CW(direction)));
        EXPECT_EQ(GetAngleFromUp(CW(direction)), (GetAngleFromUp(direction) + 90) % 360);
        // Angles from the right grow counterclockwise, those from up clockwise.
        EXPECT_EQ(GetAngleFromRight(CCW(direction)), (GetAngleFromRight(direction) + 90) % 360);
        EXPECT_EQ(ToChunk(CW(direction)), RotationCW4Utils::Rotate(RotationCW4::_90, ToChunk(direction)));
    }
    EXPECT_EQ(Dir3::Down, Invert(Dir3::Up));
    EXPECT_THROW(GetAngleFromUp(Dir3::Up), ArgumentOutOfRangeException);
}

TEST(RotationCW4, CountsQuarterTurns) {
    using namespace RotationCW4Utils;
    EXPECT_EQ(RotationCW4::_0, RotateCW(RotationCW4::_270));
    EXPECT_EQ(RotationCW4::_270, RotateCCW(RotationCW4::_0));
    EXPECT_EQ(RotationCW4::_180, Inverse(RotationCW4::_90));
    const std::pair<float, RotationCW4> cases[] = {
        {89.6f, RotationCW4::_90}, {134, RotationCW4::_90}, {359.7f, RotationCW4::_0}, {-90, RotationCW4::_270}};
    for (const auto& [degrees, rotation] : cases) EXPECT_EQ(rotation, FromDeg(degrees)) << degrees;
    // 4 is refused here, not wrapped to 0.
    EXPECT_THROW(Rotate(static_cast<RotationCW4>(4), XZ(1, 0)), ArgumentOutOfRangeException);
}

}
