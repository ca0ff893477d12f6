/*
 * Checks the matrices that Move gives in the middle of a clip and after it. The first test plays
 * three clips in turn on two stacked blocks; the second lets a clip run out beside a block that
 * has none.
 */
#include "Features/BuildMode/Structures/Display/BlockGroupAnimation.h"

#include <gtest/gtest.h>

namespace Nimb::Game {

TEST(BlockGroupAnimation, KeepsGroupsTogetherAndTurnsThemAsThePlayerDid) {
    const Entity lower{1, 1}, upper{2, 1};
    const Matrix4x4 onGround = Matrix4x4::Translate({4, 0, 8}), above = Matrix4x4::Translate({4, 4, 8});
    BlockGroupAnimation animation;
    const auto play = [&](BlockGroupAnimationType type) {
        animation.PlayAnimation(std::array{lower, upper}, type, {4, 0, 8});
        animation.Advance(0.1f);
    };
    play(BlockGroupAnimationType::Select);
    EXPECT_EQ(onGround.Position(), animation.Move(lower, onGround).Position()) << "It stands.";
    // Select is at 1.05 times the size here, so a point 4 above the foot is seen at about 4.2.
    const float top = animation.Move(lower, onGround).MultiplyPoint3x4({0, 4, 0}).y;
    EXPECT_GT(top, 4.02f);
    EXPECT_FLOAT_EQ(top, animation.Move(upper, above).Position().y) << "No block grows into the other.";
    // Half of the 0.2 seconds gives half of the 9 degrees, which takes the point from x 4 to about
    // 4.08, and to 3.92 in reverse.
    play(BlockGroupAnimationType::Rotate);
    const float right = animation.Move(lower, onGround).MultiplyPoint3x4({0, 0, 1}).x;
    play(BlockGroupAnimationType::RotateReverse);
    const float left = animation.Move(lower, onGround).MultiplyPoint3x4({0, 0, 1}).x;
    EXPECT_GT(right, 4.01f);
    EXPECT_LT(left, 3.99f);
}

TEST(BlockGroupAnimation, ComesToRestWhereTheBlocksAre) {
    const Entity held{1, 1}, other{2, 1};
    const Matrix4x4 place = Matrix4x4::Translate({4, 0, 8});
    BlockGroupAnimation animation;
    animation.PlayAnimation(std::array{held}, BlockGroupAnimationType::Select);
    animation.Advance(0.1f);
    EXPECT_GT(animation.Move(held, place).MultiplyPoint3x4({0, 1, 0}).y, 1.02f);
    EXPECT_EQ(place, animation.Move(other, place));
    // 0.3 seconds in all, past the 0.24 of Select, so Move hands the place back unchanged.
    animation.Advance(0.2f);
    EXPECT_EQ(place, animation.Move(held, place));
}

}
