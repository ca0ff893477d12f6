#pragma once

#include "Base/Records/BuildingBlueprint.h"
#include "Engine/Core/Event.h"
#include "Engine/Entities/Entity.h"
#include "Features/BuildMode/Editing/Fwd.h"
#include "Features/BuildMode/Structures/BlockGroup.h"

namespace Nimb::Game {

class BlueprintTutorialCreator;

// All that is done to the structure as a whole, and to its blocks by their ids.
class BuildModeModel : public Object {
public:
    BuildModeModel(StructureManagerSystem& manager, BlockTransformSystem& transforms, BlockGroupSystem& groups,
                   const BlueprintTutorialCreator& blueprints, const BlockRichTable& blocks,
                   const IBuildArea& buildArea)
        : _manager(manager),
          _transforms(transforms),
          _groups(groups),
          _blueprints(blueprints),
          _blocks(blocks),
          _buildArea(buildArea) {}

    StructureManagerSystem& Manager() const { return _manager; }
    BlockGroupSystem& Groups() const { return _groups; }

    // In place of what was there.
    void Initialize(const StructureModel& structure);
    // To what is there.
    std::vector<Entity> AddStructure(const StructureModel& structure);
    // The same, without telling of it.
    std::vector<Entity> AddPackage(const StructureModel& structure);
    void DestroyAll();

    StructureModel AnalyzeStructureModel() const;
    // The same with the order in which others will build it. Nothing is selected afterwards.
    BuildingBlueprint AnalyzeConnectionModel() const;

    // Null for nothing.
    void SetSelectedGroup(BlockGroup::Pointer group);
    Entity AddBlock(const BlockNode& node);
    Entity AddBlock(BlockKey key, const BlockTransform& pose, EditedBlockId id);
    void Move(const BlockTransform& pose);
    void ForceMove(EditedBlockId id, const BlockTransform& pose);
    void RemoveBlock(EditedBlockId id);

    Event<> BeforeLoadStructure, AfterLoadStructure;
    Event<const std::vector<Entity>&> AfterAddStructure;
    Event<Entity> AfterAddBlock, BeforeRemoveBlock;

private:
    Entity Added(Entity block);

    StructureManagerSystem& _manager;
    BlockTransformSystem& _transforms;
    BlockGroupSystem& _groups;
    const BlueprintTutorialCreator& _blueprints;
    const BlockRichTable& _blocks;
    const IBuildArea& _buildArea;
};

}
