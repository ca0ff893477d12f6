/*
 * Lays flat lights on the ground below the emissive blocks of a building. FindLamps reads the
 * block buffer of the building's entity and gives world positions, and Create makes one entity for
 * each lamp and width. The buffer therefore has to be filled before Create is called.
 */
#include "World/Buildings/SegmentLights.h"

#include "Data/Tables/Blocks/BlockRichTable.h"
#include "Engine/Entities/Transforms/Transforms.h"
#include "Engine/Entities/World.h"
#include "World/Buildings/SegmentSceneObject.h"
#include "World/Core/Components/Blocks.h"
#include "World/Core/Components/Instances.h"
#include "World/Core/Components/RenderGroups.h"
#include "World/Core/EntityBuilder.h"
#include "World/Land/CellEntities.h"

namespace Nimb::Game {

namespace {

// In metres. One within the other, so that it is brightest below the lamp.
constexpr float LightWidths[] = {12, 20, 32};
// Lamps on roofs shine on no ground.
constexpr float HighestLamp = 8;

}

SegmentLights::SegmentLights(Named<World, "WorldRoaming"> world, const BlockRichTable& blocks)
    : _entities(world->Entities()), _blocks(blocks) {}

void SegmentLights::Create(const FCell2& cell, const SegmentSceneObject& building) const {
    const Archetype* archetype =
        _entities.CreateArchetype<CellCoordShared, LightRendererTagComponent, RenderMember, LocalToWorld>();
    for (const Vector3 lamp : FindLamps(building)) {
        // Two lamps make six entities. Each lies at height 0, however high its lamp hangs, and is
        // a member of the building's render group, by which SegmentDestroySystem finds it.
        for (const float width : LightWidths) {
            BuildEntity(_entities, archetype)
                .SetCellCoordShared(cell)
                .Set(RenderMember::WithAnyLOD(building.RenderGroupEntity()))
                .SetLocalToWorld(LayFlat({lamp.x, 0, lamp.z}, Vector3::One * width));
        }
    }
}

std::vector<Vector3> SegmentLights::FindLamps(const SegmentSceneObject& building) const {
    std::vector<Vector3> lamps;
    for (const auto& block : _entities.GetBuffer<BlockBufferElement>(building.RenderGroupEntity())) {
        if (block.UseConstructionBox || !_blocks[block.Key].Detail.IsEmissive) continue;
        const Vector3 place = building.GetTransform().TransformPoint(block.Placement.CreateTRS().Position());
        // The height is that in the world, with the building's own included. A lamp at 7.5 counts,
        // one at exactly 8 does not.
        if (place.y < HighestLamp) lamps.push_back(place);
    }
    return lamps;
}

}
