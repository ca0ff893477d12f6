/*
 * Fills one entity through chained calls, each of which wraps its values in a component and hands
 * it to the entity manager at once. Nothing is collected for later, so the entity is usable at any
 * point of the chain. The chain may end by replacing the entity with copies, so everything they
 * should share has to be set before that.
 */
#include "World/Core/EntityBuilder.h"

#include "Engine/Entities/RenderMesh.h"
#include "Engine/Entities/Transforms/Transforms.h"
#include "Engine/Rendering/Graphics.h"
#include "Engine/Rendering/Material.h"
#include "Engine/Rendering/Mesh.h"
#include "World/Core/Components/Explore.h"
#include "World/Core/Components/Instances.h"
#include "World/Core/Components/Land.h"
#include "World/Core/Components/Places.h"
#include "World/Core/Components/RaycastTargets.h"
#include "World/Core/Components/RenderGroups.h"
#include "World/Core/Components/SceneLinks.h"
#include "World/Core/Components/StreetLife.h"

namespace Nimb::Game {

EntityBuilder& EntityBuilder::SetRenderGroup(RenderMask renderMask) { return Set(RenderGroup{renderMask}); }

EntityBuilder& EntityBuilder::SetActiveRenderGroup(LOD lod) { return Set(ActiveRenderGroup{lod}); }

// The member is visible only while the active level of this group matches the given one.
EntityBuilder& EntityBuilder::SetRenderMember(Entity groupEntity, LOD lod) {
    return Set(RenderMember{groupEntity, lod});
}

EntityBuilder& EntityBuilder::SetRenderElement(ElementMask elementMask) {
    return Set(RenderElementComponent{elementMask});
}

// Fields of RenderMesh that are not named here keep their defaults.
EntityBuilder& EntityBuilder::SetRenderMesh(Mesh* mesh, Material* material, bool receivesShadow) {
    return Set(RenderMesh{.Mesh = mesh, .Material = material, .ReceiveShadows = receivesShadow});
}

EntityBuilder& EntityBuilder::SetRenderMesh(const RenderMesh& renderMesh) { return Set(renderMesh); }

EntityBuilder& EntityBuilder::SetMaterialProperty(Vector4 value) { return Set(MaterialProperty{value}); }

EntityBuilder& EntityBuilder::SetLocalToWorld(const Matrix4x4& value) { return Set(LocalToWorld{value}); }

EntityBuilder& EntityBuilder::SetLocalToParent(const Matrix4x4& value) { return Set(LocalToParent{value}); }

// Sets only CombineActive; ElementActive starts as false.
EntityBuilder& EntityBuilder::SetHybridActive(bool isActive) { return Set(HybridActiveComponent(isActive)); }

// Goes through AddComponent instead of Set, so the archetype need not have the component.
EntityBuilder& EntityBuilder::SetRaycastTarget(const RaycastTargetComponent& value) {
    _entities->AddComponent(_entity, value);
    return *this;
}

// Not the same component as the one from SetCellCoordComponent: setting one leaves the other as it
// was.
EntityBuilder& EntityBuilder::SetCellCoordShared(const FCell2& cell) { return Set(CellCoordShared{cell}); }

EntityBuilder& EntityBuilder::SetCellCoordComponent(const FCell2& cell) { return Set(CellCoordComponent{cell}); }

EntityBuilder& EntityBuilder::SetZoneCoordShared(const FZone2& zone) { return Set(ZoneCoordShared{zone}); }

EntityBuilder& EntityBuilder::SetPipoSpawnRequest(const FCell2& cell) { return Set(PipoSpawnRequestComponent{cell}); }

EntityBuilder& EntityBuilder::SetRoadTileGroup(int key) { return Set(RoadTileGroup{key}); }

EntityBuilder& EntityBuilder::SetSiteTileGroup(int key) { return Set(SiteTileGroup{key}); }

EntityBuilder& EntityBuilder::SetSphericalTransformComponent(Vector3 position, Quaternion rotation, Vector3 scale) {
    return Set(SphericalTransformComponent(position, rotation, scale));
}

// After any count but 1, the entity that this builder holds is gone, so neither GetEntity nor a
// setter is of use any more. A count of 0 gives an empty array and still destroys the entity.
NativeArray<Entity> EntityBuilder::InstantiateAndDestroyOriginal(int instanceCount, Allocator allocator) const {
    NativeArray<Entity> copies(instanceCount, allocator);
    // A single one needs neither copying nor destroying, and handles to the entity that were taken
    // earlier stay valid.
    if (instanceCount == 1) {
        copies[0] = _entity;
    } else {
        InstantiateAndDestroyOriginal(copies.Span());
    }
    return copies;
}

// Unlike the overload with a count, this makes a real copy even for a span of one, so the original
// handle never ends up in the span.
void EntityBuilder::InstantiateAndDestroyOriginal(std::span<Entity> copies) const {
    // The copies are taken from the entity, so it must still exist here and can only go
    // afterwards.
    _entities->Instantiate(_entity, copies);
    _entities->DestroyEntity(_entity);
}

}
