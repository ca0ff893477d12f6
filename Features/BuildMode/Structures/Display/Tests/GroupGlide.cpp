/*
 * Follows a block through frames of 0.04 seconds and checks where it is seen, up to a change of
 * representative.
 */
#include "Features/BuildMode/Structures/Display/GroupGlide.h"

#include <gtest/gtest.h>

namespace Nimb::Game {

TEST(GroupGlide, ThePictureArrivesLater) {
    GroupGlide glide;
    const Entity block{1, 1}, other{2, 1};
    const auto seenAt = [&](Entity representative, float x) {
        return glide.Follow(representative, {x, 0, 0}, Quaternion::Identity, 0.04f).MultiplyPoint3x4({x, 0, 0}).x;
    };
    EXPECT_EQ(2, seenAt(block, 2)) << "It does not come from anywhere.";
    // Half of the 0.08 seconds for a move, so half of the way from 2 to 6.
    EXPECT_NEAR(4, seenAt(block, 6), 0.001f);
    EXPECT_NEAR(6, seenAt(block, 6), 0.001f);
    EXPECT_NEAR(8, seenAt(block, 10), 0.001f);
    EXPECT_EQ(3, seenAt(other, 3));
}

}
