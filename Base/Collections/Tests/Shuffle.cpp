/*
 * Pins the exact order Shuffle gives for two seeds, so a change to its random numbers shows up
 * here, and checks that shuffling keeps the elements.
 */
#include "Base/Collections/Shuffle.h"

#include <gmock/gmock.h>

#include <numeric>

namespace Nimb::Base {

TEST(Shuffle, FollowsFromTheSeed) {
    const auto shuffled = [](std::uint32_t seed) {
        std::vector<int> list(8);
        std::iota(list.begin(), list.end(), 0);
        Shuffle(list, seed);
        return list;
    };
    EXPECT_THAT(shuffled(0), testing::ElementsAre(2, 4, 1, 3, 7, 5, 6, 0));
    EXPECT_THAT(shuffled(1), testing::ElementsAre(4, 2, 7, 5, 6, 1, 0, 3));
}

TEST(Shuffle, KeepsAllElements) {
    std::vector list{1, 2, 3, 4};
    // Without a seed the order is not known, so only the contents are compared.
    Shuffle(list);
    EXPECT_THAT(list, testing::UnorderedElementsAre(1, 2, 3, 4));
    EXPECT_TRUE(CheckIndex(list, RandomIndex(list)));
    // An empty list gives index 0, though nothing lies there.
    EXPECT_EQ(0, RandomIndex(std::vector<int>()));
}

}
