/*
 * Brings block placements into the form that build mode uses and derives the building steps from
 * them. Both work on the block table, which joins the details from the rules with the templates
 * from the asset. MakeSteps analyses how blocks connect, rules out those that overlap, and leaves
 * the steps to the creator.
 */
#include "Server/Content/BuildingMaker.h"

#include "Base/Geometry/BlockCube.h"
#include "Data/Tables/Blocks/BlockCategoryTable.h"
#include "Data/Tables/Blocks/BlockDetailTable.h"
#include "Data/Tables/Blueprints/BlueprintDifficultyTable.h"
#include "Data/Tables/Settings/GeneralSettings.h"
#include "Server/Content/BuildingFiles.h"
#include "Server/Content/GameRules.h"

namespace Nimb::Server {

// Members are made in the order of their declaration, so _templates and _colliders must stay
// declared before _blocks, which is built from both. The cast throws std::bad_cast if the asset is
// of another type.
BuildingMaker::BuildingMaker(const GameRules& rules)
    : _templates(ReadBlockTemplates()),
      _blocks(rules.Get<Data::BlockDetailTable>(), dynamic_cast<const Data::BlockTemplateTable&>(*_templates),
              _colliders),
      _creator(rules.Get<Data::BlockDetailTable>(), rules.Get<Data::BlockCategoryTable>(),
               rules.Get<Data::BlueprintDifficultyTable>(), rules.Get<Data::GeneralSettings>().BuildMode) {}

BlockPlacement BuildingMaker::Settle(BlockKey key, const BlockPlacement& placement) const {
    const BlockGeometry shape = _blocks[key].Template;
    // The way to a pose and back, with the same shape both times, gives the placement its settled
    // form.
    return BlockTransform::FromPlacement(placement, shape).ToPlacement(shape);
}

StructureModel BuildingMaker::Settle(const StructureModel& structure) const {
    std::vector<BlockNode> blocks(structure.begin(), structure.end());
    for (BlockNode& block : blocks) block.Placement = Settle(block.BlockKey, block.Placement);
    return StructureModel(std::move(blocks));
}

BuildingBlueprint BuildingMaker::MakeSteps(const StructureModel& structure, const UChunk2& plot) const {
    auto connections = Nimb::Game::AnalyzeConnections(structure.Blocks(), _blocks, plot.ToMeter());
    // Nobody could put the second of two blocks that share some room.
    std::vector<BlockCube> bounds;
    // Each block is compared with all before it, so each pair is met once. If blocks 0 and 2
    // overlap, round 2 marks both, not just the later one.
    for (std::size_t i = 0; i < connections.Elements.size(); ++i) {
        bounds.push_back(BoundOf(connections.Elements[i].BlockNode));
        for (std::size_t other = 0; other < i; ++other) {
            if (!bounds[i].Overlap(bounds[other])) continue;
            connections.Elements[i].IsPlaceable = connections.Elements[other].IsPlaceable = false;
        }
    }
    return _creator.CreateTutorial(connections);
}

// What keeps others off.
BlockCube BuildingMaker::BoundOf(const BlockNode& block) const {
    const Data::BlockTemplateInfo& shape = _blocks[block.BlockKey].Template;
    const BlockTransform pose = BlockTransform::FromPlacement(block.Placement, shape);
    // The inner box is relative to the block's own corner. It is turned within the full size of
    // the block and only then moved to its place; building parts fill their full size, others just
    // their collision box.
    const BlockCube inner =
        shape.IsBuildingPart ? BlockCube({}, shape.Size) : BlockCube(shape.Offset.To3(), shape.CollisionSize);
    return BlockCube(pose.PosMin, shape.Size).RotateInsideCube(inner, pose.Rotation) + pose.PosMin;
}

}
