#pragma once

#include "Base/Records/KeyAndAmount.h"
#include "Game/Rules/Fwd.h"

namespace Nimb::Game {

// The order of blocks in lists, to sort by: special blocks first, the best of them at the top, and what only members
// can use behind all others, colour by colour.
class BlockListSortComparer {
public:
    BlockListSortComparer(const BlockDetailTable& blocks, const BlockMembershipTable& memberships)
        : _blocks(blocks), _memberships(memberships) {}

    // Whether the first one comes before the second. Throws a KeyNotFoundException for a member's block in a colour
    // that no member is offered.
    bool operator()(BlockKey x, BlockKey y) const;
    bool operator()(const BlockKeyAndAmount& x, const BlockKeyAndAmount& y) const { return (*this)(x.Key, y.Key); }

private:
    auto PlaceOf(BlockKey key) const;

    const BlockDetailTable& _blocks;
    const BlockMembershipTable& _memberships;
};

}
