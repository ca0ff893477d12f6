#pragma once

#include <span>
#include <vector>

#include "Engine/Core/Event.h"
#include "Engine/Entities/ComponentSystem.h"
#include "Features/BuildMode/Structures/Components.h"
#include "Features/BuildMode/Structures/Fwd.h"

namespace Nimb::Game {

// Makes and removes the blocks of the structure, each with its magnets. Poses are not its business.
class StructureManagerSystem : public ComponentSystem {
public:
    StructureManagerSystem(const BlockRichTable& blocks, BlockInfoMapProvider& blockInfos)
        : _blocks(blocks), _blockInfos(blockInfos) {}

    // Parts of the shell first, then decorations, each kind in the order in which it was given.
    std::vector<Entity> CreateBlockEntities(std::span<const BlockNode> structure);
    Entity CreateBlockEntity(const BlockNode& node);
    // With an id of its own, unless it comes back under an earlier one.
    Entity CreateBlockEntity(BlockKey key, const BlockTransform& pose, EditedBlockId id = EditedBlockId::Undefined);

    // Null when there is none.
    Entity GetBlockEntity(EditedBlockId id) const;
    int GetBlockCount() const { return _allBlocks.Count(); }
    // In metres, to its lower side.
    float CalculateHighestBlockHeight() const;

    void RemoveBlock(Entity block) { RemoveBlocks({&block, 1}); }
    void RemoveBlocks(std::span<const Entity> blocks);
    // Removes blocks that still lie in the corner in which they were made.
    void PruneInvalidBlock();
    void Reset();
    std::vector<BlockNode> AnalyzeStructure() const;
    // Blocks that come or go one by one until it ends count as one change.
    Subscription BeginBatch();

    Event<const BlockComponent&, Entity> AfterAdd;
    // The block still exists.
    Event<const BlockComponent&, Entity> BeforeRemove;
    Event<> BeforeReset;
    // Once for many blocks that come or go together.
    Event<> AfterBlockCountChanged;

protected:
    void OnCreate() override;
    void OnDestroy() override { DestroyAll(); }

private:
    struct NewBlock {
        BlockComponent Block;
        BlockTransform Pose;
        BlockGeometryComponent Geometry;
    };

    NewBlock Describe(BlockKey key, EditedBlockId id) const;
    std::vector<Entity> Create(std::span<const NewBlock> blocks);
    void AddMagnets(std::span<const Entity> blocks);
    void NotifyAdded(std::span<const Entity> blocks);
    void NotifyCountChanged();
    EditedBlockId NextId() { return EditedBlockId(++_lastEditedBlockId); }
    void DestroyAll();

    const BlockRichTable& _blocks;
    BlockInfoMapProvider& _blockInfos;
    EntityQuery _allBlocks, _allMagnets;
    int _lastEditedBlockId = 0;
    int _openBatches = 0;
    bool _isCountChanged = false;
};

}
