/*
 * Splits a structure into groups that can be put up one after the other. Blocks held by the ground
 * go first, then each round takes what the standing blocks can hold and notes it in _placed, on
 * which the next round builds. When nothing more can be taken, _hangs widens the rules once, and
 * what is left after that forms a last group. Collecting empties the object's own lists, so it
 * serves for one call.
 */
#include "Features/BuildMode/Steps/PlacementOrder.h"

#include <algorithm>
#include <unordered_map>

#include "Base/Geometry/FixedRotation.h"

namespace Nimb::Game {

namespace {

using Block = BlockConnectionElement;

class PlacementOrder {
public:
    explicit PlacementOrder(const std::vector<Block>& blocks) : _left(blocks) {}

    std::vector<std::vector<Block>> Collect() {
        Take([](const Block& block) {
            return std::ranges::count(block.Parents, EditedBlockId::Root, &BlockConnection::BlockId) > 0;
        });
        while (!_left.empty()) {
            if (TakeNext()) continue;
            // Then also what hangs on blocks that the game has put there.
            if (_hangs) break;
            _hangs = true;
        }
        if (!_left.empty()) {
            for (Block& block : _left) block.IsPlaceable = false;
            _groups.push_back(std::move(_left));
        }
        return std::move(_groups);
    }

private:
    bool TakeNext() {
        // The first try that takes something ends the round, so the earlier tries come first again
        // after each group. Blocks that players cannot place go as soon as their parents stand,
        // and placeable parts held only from above wait for the last try.
        return Take([&](const Block& block) { return !block.IsPlaceable && CanPlace(block, true); }) ||
               Take([&](const Block& block) { return CanAttachToSide(block); }) ||
               Take([&](const Block& block) { return CanAttachToTop(block); }) ||
               Take([&](const Block& block) { return block.IsBuilding && CanPlace(block, _hangs); }, true);
    }

    template <class Test>
    bool Take(Test test, bool isReversed = false) {
        std::vector<Block> taken;
        std::ranges::copy_if(_left, std::back_inserter(taken), test);
        if (taken.empty()) return false;
        // Both passes must give the same answer, so _placed is changed only after them. A block
        // thus never counts on another of its own group.
        std::erase_if(_left, test);
        for (Block& block : taken) {
            if (_hangs || isReversed) block.IsPlaceable = false;
        }
        for (const Block& block : taken) _placed[block.BlockId.GetValue()] = block.IsPlaceable;
        _groups.push_back(std::move(taken));
        return true;
    }

    bool Holds(const BlockConnection& parent, bool includesHanging) const {
        const auto placed = _placed.find(parent.BlockId.GetValue());
        return placed != _placed.end() && (includesHanging || placed->second);
    }
    bool CanPlace(const Block& block, bool includesHanging) const {
        const auto holds = [&](const BlockConnection& parent) { return Holds(parent, includesHanging); };
        // With no parents, all_of is true and any_of is false: a lone decoration passes this test,
        // while a lone part stays for the last group.
        return block.IsBuilding ? std::ranges::any_of(block.Parents, holds) : std::ranges::all_of(block.Parents, holds);
    }
    bool HoldsOn(const Block& block, ConnectionDir side) const {
        return std::ranges::any_of(
            block.Parents, [&](const BlockConnection& parent) { return parent.Dir == side && Holds(parent, _hangs); });
    }
    static Dir3 AxisOf(const Block& block) { return Unpack(block.BlockNode.Placement.Rot).Axis; }

    bool CanAttachToSide(const Block& block) const {
        if (!block.IsBuilding) return block.IsPlaceable && IsSide(AxisOf(block)) && CanPlace(block, _hangs);
        // A part with any block below it is not taken here, even while that block does not stand
        // yet.
        return std::ranges::count(block.Parents, ConnectionDir::Down, &BlockConnection::Dir) == 0 &&
               HoldsOn(block, ConnectionDir::Side);
    }
    bool CanAttachToTop(const Block& block) const {
        if (!block.IsBuilding) return block.IsPlaceable && AxisOf(block) == Dir3::Up && CanPlace(block, _hangs);
        return HoldsOn(block, ConnectionDir::Down);
    }

    std::vector<Block> _left;
    // Whether a player can put it there, by id.
    std::unordered_map<int, bool> _placed;
    std::vector<std::vector<Block>> _groups;
    bool _hangs = false;
};

}

std::vector<std::vector<BlockConnectionElement>> CollectBlocksByPlacementOrder(
    const ConnectionAnalyzeResult& structure) {
    return PlacementOrder(structure.Elements).Collect();
}

}
