/*
 * Builds the entity and the scene object of a building and then what hangs on them. The Create
 * that takes a record works out the appearance and calls the other one, which loads the body,
 * makes the entity and the object, and adds blocks, a scene template or neither. Collider,
 * residents and the spawn event follow in each case. The order matters: the later steps refer to
 * the entity, and the lights read the block buffer that AddBlocks fills.
 */
#include "World/Buildings/SegmentFactory.h"

#include <cmath>

#include "Base/Types/BuildingType.h"
#include "Engine/Entities/World.h"
#include "Model/Events/GameEventBus.h"
#include "Model/Records/Buildings/SegmentRecord.h"
#include "World/Buildings/SegmentLights.h"
#include "World/Buildings/SegmentObjects.h"
#include "World/Buildings/SegmentResidents.h"
#include "World/Buildings/SegmentStructures.h"
#include "World/Core/Components/Blocks.h"
#include "World/Core/Components/Places.h"
#include "World/Core/Components/RenderGroups.h"
#include "World/Core/Components/SceneLinks.h"
#include "World/Core/Components/Segments.h"
#include "World/Core/EntityBuilder.h"
#include "World/Core/IBuildingEntityPostprocessor.h"
#include "World/Land/ColliderFactory.h"

namespace Nimb::Game {

namespace {

// Until the blocks are known.
constexpr float SegmentHeight = 64;
// Room above the highest block.
constexpr float SegmentHeadroom = 8;

// Starts at 0, so a building without blocks, or with blocks only below zero, counts as 0 high.
// Only positions are read, not the sizes of blocks.
float HighestBlock(const std::vector<BlockBufferElement>& blocks) {
    float height = 0;
    for (const auto& block : blocks) height = std::max(height, block.Placement.Pos.DoubledY.ToUnit());
    return height;
}

}

// The entity manager is taken from the world once and kept by reference, so the world has to
// outlive the factory.
SegmentFactory::SegmentFactory(Named<World, "WorldRoaming"> world, SegmentObjects& objects,
                               SegmentStructures& structures, SegmentResidents& residents, const SegmentLights& lights,
                               ColliderFactory& colliders, const BuildingTable& buildingTable,
                               const GameEventBus& events)
    : _entities(world->Entities()),
      _objects(objects),
      _structures(structures),
      _residents(residents),
      _lights(lights),
      _colliders(colliders),
      _buildingTable(buildingTable),
      _events(events) {}

void SegmentFactory::Create(const FCell2& cell, const SegmentRecord& segment, const PipoMannequinRecord* mannequins,
                            bool showSegmentData) {
    Create(cell, segment.Guid, segment.BuildingKey, segment.Placement(),
           SegmentAppearanceUtils::Create(_buildingTable, segment, mannequins), showSegmentData);
}

void SegmentFactory::Create(const FCell2& cell, SegmentGuid guid, const BuildingKey& key,
                            const Base::SegmentPlacement& placement, const SegmentAppearanceDef& appearance,
                            bool showSegmentData) {
    const RotationCW4 rotation = placement.Rotation;
    // The rect takes the size adjusted for the rotation. The construction box and the scene
    // template get the plain size, because the object they are added to already has the rotation.
    const FChunkRect rect(cell + placement.ChunkMin, RotationCW4Utils::Transpose(appearance.BuildingSize, rotation));
    const SegmentBody body = _structures.Load(appearance);
    const bool isHomeAtWork = BuildingKeyUtils::IsHome(key) && appearance.IsClosed;
    // Must be true whenever AddBlocks is called below, since that fetches the buffer. The reverse
    // does not hold: a custom building under construction has the buffer even when its blocks are
    // not shown, and then it stays empty.
    const Entity entity = CreateEntity(cell, guid, rect, isHomeAtWork || body.IsTemplate || body.IsCustom);
    SegmentSceneObject& object = _objects.Create(entity, key.ToString() + " (" + guid.ToString() + ")",
                                                 rect.GetRotatedOrigin(rotation), rotation);
    if (appearance.IsClosed) AddConstructionBox(entity, object, appearance.BuildingSize);
    // A template shows its blocks in any case. A custom building that is closed shows them only
    // with showSegmentData, and then has the construction box too. Without it the building falls
    // through to the scene template, and if that has no name, only the box is left.
    if (body.IsTemplate || (body.IsCustom && (showSegmentData || !appearance.IsClosed))) {
        object.StructureMeshKey = GetStructureMeshKey(appearance, body.IsTemplate);
        AddBlocks(entity, rect, body, appearance);
        _lights.Create(cell, object);
    } else if (!appearance.SceneTemplateName.empty()) {
        AddSceneTemplate(cell, guid, object, appearance);
    }
    if (appearance.SegmentSkinKey) RequestSkin(cell, entity, rect, *appearance.SegmentSkinKey);
    _colliders.CreateSegment2D(guid, rect, cell, entity);
    const SegmentPlace place{cell, guid, rect, rotation, entity};
    _residents.Place(place, appearance.MannequinPlacements);
    _residents.PlaceAnonymous(place, body.Places);
    // Comes last, so that listeners find the building with its collider and residents already
    // requested.
    _events.OnSpawnedSegment(guid, key);
}

int SegmentFactory::GetStructureMeshKey(const SegmentAppearanceDef& appearance, bool useTemplate) {
    return _structures.GetMeshKey(appearance, useTemplate);
}

// The entity is a render group and at the same time a member of it. As a member it starts out
// culled, and AddConstructionBox or AddSceneTemplate set it to Basic once there is an object to
// draw. The bounds get a provisional height, which AddBlocks replaces.
Entity SegmentFactory::CreateEntity(const FCell2& cell, SegmentGuid guid, const FChunkRect& rect, bool hasBlocks) {
    const Archetype* archetype =
        _entities.CreateArchetype<CellCoordShared, SegmentGuidComponent, ActiveRenderGroup, RenderGroup, RenderMember,
                                  RenderBounds, RenderElementComponent, Transform, NeedDestroyHybridComponent,
                                  SegmentFadeComponent, HybridActiveComponent>();
    const Entity entity = _entities.CreateEntity(archetype);
    if (hasBlocks) {
        _entities.AddComponent<TofuBuildRequest>(entity);
        _entities.AddComponent<BlockBufferElement>(entity);
    }
    return BuildEntity(_entities, entity)
        .SetCellCoordShared(cell)
        .Set(SegmentGuidComponent{guid})
        .SetActiveRenderGroup(LOD::Basic)
        .SetRenderGroup(RenderMask::Basic)
        .SetRenderElement(ElementMask::Building)
        .SetRenderMember(entity, LOD::Culled)
        .Set(RenderBounds(rect, SegmentHeight))
        .SetHybridActive(true)
        .GetEntity();
}

// The box is an object in the scene, so the entity has to be a visible member at Basic. The
// override asks for the simple render mode for as long as the component is there.
void SegmentFactory::AddConstructionBox(Entity entity, SegmentSceneObject& object, const UChunk2& size) {
    _objects.AddConstructionBox(object, size);
    BuildEntity(_entities, entity).SetRenderMember(entity, LOD::Basic);
    _entities.AddComponent(entity, SegmentRenderModeOverrideComponent{SegmentRenderMode::Simple});
}

void SegmentFactory::AddBlocks(Entity entity, const FChunkRect& rect, const SegmentBody& body,
                               const SegmentAppearanceDef& appearance) {
    auto& blocks = _entities.GetBuffer<BlockBufferElement>(entity);
    blocks.reserve(body.Blocks.Blocks().size());
    for (const BlockNode& block : body.Blocks) blocks.emplace_back(block, appearance.IsClosed);
    // Taken before the mannequins are added, so they do not raise the bounds. A highest block at
    // 13.5 gives 21.5, which rounds to 22. One at 12.5 gives 20.5, which goes to the even 20 in
    // the default rounding mode.
    const float height = std::nearbyint(HighestBlock(blocks) + SegmentHeadroom);
    for (const PipoMannequinState& mannequin : appearance.MannequinPlacements) {
        // Those with a perk key become no block. The residents still receive the full list from
        // Create.
        if (mannequin.PerkKey) continue;
        blocks.emplace_back(BlockNode(mannequin.BlockKey, mannequin.Placement), appearance.IsClosed);
    }
    _entities.SetComponent(entity, RenderBounds(rect, height));
}

void SegmentFactory::AddSceneTemplate(const FCell2& cell, SegmentGuid guid, SegmentSceneObject& segment,
                                      const SegmentAppearanceDef& appearance) {
    const Entity entity = segment.RenderGroupEntity();
    SceneObject& body = _objects.AddSceneTemplate(segment, appearance.BuildingSize, appearance.SceneTemplateName);
    BuildEntity(_entities, entity).SetRenderMember(entity, LOD::Basic);
    // Optional. It runs after the member is set to Basic, so it can still change what was set
    // here.
    if (auto* postprocessor = body.GetComponent<IBuildingEntityPostprocessor>()) {
        postprocessor->OnCreateSceneObject(guid, cell, _entities);
    }
}

void SegmentFactory::RequestSkin(const FCell2& cell, Entity entity, const FChunkRect& rect, Base::SegmentSkinKey key) {
    // The request is an entity of its own. It belongs to the cell and only names the building's
    // entity.
    BuildEntity(_entities, _entities.CreateArchetype<SegmentSkinDrawRequest, CellCoordShared>())
        .SetCellCoordShared(cell)
        .Set(SegmentSkinDrawRequest{key.GetValue(), rect, entity});
}

}
