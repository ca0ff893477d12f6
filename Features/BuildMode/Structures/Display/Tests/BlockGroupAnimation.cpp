#include "Features/BuildMode/Structures/Display/BlockGroupAnimation.h"

#include <gtest/gtest.h>

namespace Nimb::Game {

TEST(BlockGroupAnimation, ComesToRestWhereTheBlocksAre) {
    const Entity held{1, 1}, other{2, 1};
    const Matrix4x4 place = Matrix4x4::Translate({4, 0, 8});
    BlockGroupAnimation animation;
    animation.PlayAnimation(std::array{held}, BlockGroupAnimationType::Select);
    animation.Advance(0.1f);
    EXPECT_GT(animation.Move(held, place).MultiplyPoint3x4({0, 1, 0}).y, 1.02f);
    EXPECT_EQ(place, animation.Move(other, place));
    animation.Advance(0.2f);
    EXPECT_EQ(place, animation.Move(held, place));
}

}
