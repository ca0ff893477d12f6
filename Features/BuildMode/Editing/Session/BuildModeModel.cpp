/*
 * Passes requests about the structure on to the manager, transform and group systems, and raises
 * events for those who follow along. New blocks are first made by the manager, then have their
 * transforms updated, and only then are announced, so listeners do not meet a block with a stale
 * pose. Loading and adding share AddPackage and differ in the events around it.
 */
#include "Features/BuildMode/Editing/Session/BuildModeModel.h"

#include "Features/BuildMode/Steps/BlueprintTutorialCreator.h"
#include "Features/BuildMode/Structures/BlockGroupSystem.h"
#include "Features/BuildMode/Structures/BlockTransformSystem.h"
#include "Features/BuildMode/Structures/BuildArea.h"
#include "Features/BuildMode/Structures/StructureManagerSystem.h"

namespace Nimb::Game {

// The old blocks are gone before BeforeLoadStructure is raised. Deselecting comes last, so a
// selection made by a listener of AfterLoadStructure does not last either.
void BuildModeModel::Initialize(const StructureModel& structure) {
    _manager.Reset();
    BeforeLoadStructure();
    AddPackage(structure);
    AfterLoadStructure();
    _groups.Deselect();
}

std::vector<Entity> BuildModeModel::AddStructure(const StructureModel& structure) {
    std::vector<Entity> blocks = AddPackage(structure);
    AfterAddStructure(blocks);
    return blocks;
}

std::vector<Entity> BuildModeModel::AddPackage(const StructureModel& structure) {
    std::vector<Entity> blocks = _manager.CreateBlockEntities(structure.Blocks());
    _transforms.UpdateImmediately();
    return blocks;
}

void BuildModeModel::DestroyAll() { _manager.Reset(); }

// Const, and yet the manager may hold fewer blocks afterwards: invalid ones are pruned first, so
// that they do not get into the result.
StructureModel BuildModeModel::AnalyzeStructureModel() const {
    _manager.PruneInvalidBlock();
    return StructureModel(_manager.AnalyzeStructure());
}

BuildingBlueprint BuildModeModel::AnalyzeConnectionModel() const {
    _groups.Deselect();
    const StructureModel structure = AnalyzeStructureModel();
    const Vector2Int size = _buildArea.RectSize();
    return _blueprints.CreateTutorial(AnalyzeConnections(structure.Blocks(), _blocks, {size.x, size.y}));
}

void BuildModeModel::SetSelectedGroup(BlockGroup::Pointer group) {
    _groups.Deselect();
    if (group) _groups.Select(std::move(group));
}

Entity BuildModeModel::Added(Entity block) {
    _transforms.UpdateSingle(block);
    AfterAddBlock(block);
    return block;
}

Entity BuildModeModel::AddBlock(const BlockNode& node) { return Added(_manager.CreateBlockEntity(node)); }
Entity BuildModeModel::AddBlock(BlockKey key, const BlockTransform& pose, EditedBlockId id) {
    return Added(_manager.CreateBlockEntity(key, pose, id));
}

void BuildModeModel::Move(const BlockTransform& pose) { _transforms.MoveGroup(pose); }
void BuildModeModel::ForceMove(EditedBlockId id, const BlockTransform& pose) {
    _transforms.SetTransform(_manager.GetBlockEntity(id), pose);
}

void BuildModeModel::RemoveBlock(EditedBlockId id) {
    const Entity block = _manager.GetBlockEntity(id);
    // Raised while the entity still exists, so that listeners can read its components.
    BeforeRemoveBlock(block);
    _manager.RemoveBlock(block);
}

}
