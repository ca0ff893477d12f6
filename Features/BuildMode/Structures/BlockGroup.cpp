/*
 * Makes groups of blocks that do not change once they are made, and looks up the ids of their
 * blocks. Single and minimum groups attach by their representative alone, while a maximum group
 * gets the list of blocks to attach from its caller.
 */
#include "Features/BuildMode/Structures/BlockGroup.h"

#include "Features/BuildMode/Structures/BlockPropertyGetter.h"

namespace Nimb::Game {

namespace {

std::vector<EditedBlockId> IdsOf(const std::vector<Entity>& blocks, const BlockPropertyGetter& getter) {
    std::vector<EditedBlockId> ids;
    // The ids are read anew at each call and come in the order of the blocks.
    for (const Entity block : blocks) ids.push_back(getter.GetBlockComponent(block).BlockId);
    return ids;
}

}

BlockGroup::BlockGroup(std::vector<Entity> blocks, std::vector<Entity> blocksToAttach, Entity representative,
                       bool isBuilding, bool isExpanded)
    : _blocks(std::move(blocks)),
      _blocksToAttach(std::move(blocksToAttach)),
      _representative(representative),
      _isBuilding(isBuilding),
      _isExpanded(isExpanded) {}

BlockGroup::Pointer BlockGroup::CreateSingleGroup(Entity block, bool isBuilding) {
    return CreateMinimumGroup({block}, block, isBuilding);
}
BlockGroup::Pointer BlockGroup::CreateMinimumGroup(std::vector<Entity> blocks, Entity representative, bool isBuilding) {
    // The constructor is private, so make_shared could not call it.
    return Pointer(new BlockGroup(std::move(blocks), {representative}, representative, isBuilding, false));
}
BlockGroup::Pointer BlockGroup::CreateMaximumGroup(std::vector<Entity> blocks, std::vector<Entity> blocksToAttach,
                                                   Entity representative, bool isBuilding) {
    // Only a maximum group counts as expanded, however many blocks it holds.
    return Pointer(new BlockGroup(std::move(blocks), std::move(blocksToAttach), representative, isBuilding, true));
}

std::vector<EditedBlockId> BlockGroup::Ids(const BlockPropertyGetter& getter) const { return IdsOf(_blocks, getter); }
std::vector<EditedBlockId> BlockGroup::IdsToAttach(const BlockPropertyGetter& getter) const {
    return IdsOf(_blocksToAttach, getter);
}

}
