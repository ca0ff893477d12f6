#pragma once

#include "Base/Records/BuildingBlueprint.h"
#include "Data/Tables/Blocks/BlockRichTable.h"
#include "Engine/Assets/AssetKind.h"
#include "Features/BuildMode/Steps/BlueprintTutorialCreator.h"
#include "Server/Fwd.h"

namespace Nimb::Server {

// Puts buildings into the form in which the game builds them.
class BuildingMaker {
public:
    explicit BuildingMaker(const GameRules& rules);

    // Where build mode would put it, so that it does not move when somebody edits it.
    BlockPlacement Settle(BlockKey key, const BlockPlacement& placement) const;
    StructureModel Settle(const StructureModel& structure) const;
    BuildingBlueprint MakeSteps(const StructureModel& structure, const UChunk2& plot) const;

private:
    BlockCube BoundOf(const BlockNode& block) const;

    const LoadedAsset _templates;
    const Data::BlockCustomColliderTable _colliders{std::vector<Data::BlockCustomColliderInfo>()};
    const Data::BlockRichTable _blocks;
    const Nimb::Game::BlueprintTutorialCreator _creator;
};

}
