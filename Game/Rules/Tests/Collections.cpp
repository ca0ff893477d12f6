/*
 * Tests the order in which lists show blocks, with small tables written so that the rules compete
 * with one another.
 */
#include <gtest/gtest.h>

#include "Data/Tables/Blocks/BlockDetailTable.h"
#include "Data/Tables/Blocks/BlockMembershipTable.h"
#include "Data/Tables/TableLoadUtils.h"
#include "Game/Rules/Collections/BlockListSortComparer.h"

namespace Nimb::Game {

TEST(BlockLists, BeginWithTheBestBlocks) {
    using TableLoadUtils::ParseTable;
    // Graded blocks are expected first, the lower grade ahead: 7 with grade 1, then 6 with grade
    // 3, despite the high SortBy of 7.
    const auto blocks = ParseTable<BlockDetailTable>(R"([
        {"Key":1,"Grade":-1,"IsMembership":true,"ColorKey":3},
        {"Key":2,"Grade":-1,"IsMembership":true,"ColorKey":4,"SortBy":9},
        {"Key":3,"Grade":-1,"SortBy":2},
        {"Key":4,"Grade":-1,"SortBy":1,"ColorKey":5},
        {"Key":5,"Grade":-1,"SortBy":1},
        {"Key":6,"Grade":3},
        {"Key":7,"Grade":1,"SortBy":8},
        {"Key":8,"Grade":-1,"IsMembership":true,"ColorKey":4,"SortBy":7}])");
    // Colour 4 has the lower Sortby, so the membership blocks 8 and 2 come before 1. Between those
    // two, SortBy 7 goes before 9.
    const auto memberships =
        ParseTable<BlockMembershipTable>(R"([{"Key":4,"ColorKey":3,"Sortby":2},{"Key":5,"ColorKey":4,"Sortby":1}])");

    std::vector<BlockKey> sorted{BlockKey(1), BlockKey(2), BlockKey(3), BlockKey(4),
                                 BlockKey(5), BlockKey(6), BlockKey(7), BlockKey(8)};
    std::ranges::sort(sorted, BlockListSortComparer(*blocks, *memberships));
    const std::vector<BlockKey> expected{BlockKey(7), BlockKey(6), BlockKey(4), BlockKey(5),
                                         BlockKey(3), BlockKey(8), BlockKey(2), BlockKey(1)};
    EXPECT_EQ(expected, sorted);
}

}
