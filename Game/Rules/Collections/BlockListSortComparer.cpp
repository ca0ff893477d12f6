/*
 * Orders blocks by comparing tuples, whose earlier fields outweigh the later ones.
 */
#include "Game/Rules/Collections/BlockListSortComparer.h"

#include "Data/Tables/Blocks/BlockDetailTable.h"
#include "Data/Tables/Blocks/BlockMembershipTable.h"

namespace Nimb::Game {

auto BlockListSortComparer::PlaceOf(BlockKey key) const {
    const BlockDetailInfo& block = _blocks[key];
    const auto color = block.IsMembership ? std::pair(_memberships[block.ColorKey].Sortby, block.ColorKey)
                                          : std::pair<int, BlockColorKey>();
    // False sorts before true, so special blocks lead and member blocks trail within their grade.
    // The key settles the remaining ties.
    return std::tuple(!block.IsSpecialBlock(), block.Grade, block.IsMembership, color, block.SortBy, key);
}

bool BlockListSortComparer::operator()(BlockKey x, BlockKey y) const { return PlaceOf(x) < PlaceOf(y); }

}
