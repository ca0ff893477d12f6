#pragma once

#include <algorithm>
#include <memory>
#include <vector>

#include "Engine/Entities/Entity.h"
#include "Features/BuildMode/Structures/Fwd.h"

namespace Nimb::Game {

// Blocks that are moved, turned and removed together.
class BlockGroup {
public:
    using Pointer = std::shared_ptr<const BlockGroup>;

    static Pointer CreateSingleGroup(Entity block, bool isBuilding);
    // The block with all that would fall without it.
    static Pointer CreateMinimumGroup(std::vector<Entity> blocks, Entity representative, bool isBuilding);
    // All that hangs together.
    static Pointer CreateMaximumGroup(std::vector<Entity> blocks, std::vector<Entity> blocksToAttach,
                                      Entity representative, bool isBuilding);

    bool IsExpanded() const { return _isExpanded; }
    bool IsBuilding() const { return _isBuilding; }
    // The others keep their places beside it.
    Entity Representative() const { return _representative; }
    const std::vector<Entity>& Blocks() const { return _blocks; }
    bool Contains(Entity block) const { return std::ranges::find(_blocks, block) != _blocks.end(); }

    std::vector<EditedBlockId> Ids(const BlockPropertyGetter& getter) const;
    // Of those that stand on the ground.
    std::vector<EditedBlockId> IdsToAttach(const BlockPropertyGetter& getter) const;

private:
    BlockGroup(std::vector<Entity> blocks, std::vector<Entity> blocksToAttach, Entity representative, bool isBuilding,
               bool isExpanded);

    std::vector<Entity> _blocks;
    std::vector<Entity> _blocksToAttach;
    Entity _representative;
    bool _isBuilding;
    bool _isExpanded;
};

}
