#pragma once

#include "Base/Types/RenderTypes.h"
#include "Engine/Core/Rotation.h"
#include "Engine/Entities/EntityManager.h"
#include "World/Core/Fwd.h"

namespace Nimb::Game {

struct RaycastTargetComponent;

// Fills a new entity:
//     const Entity site = BuildEntity(entities, _siteArchetype).SetRenderGroup(RenderMask::Basic)
//                             .SetCellCoordShared(cell).Set(VillageSiteIndexComponent{index}).GetEntity();
// The archetype has all that is set: a component that the entity lacks is an ArgumentException.
class EntityBuilder {
public:
    EntityBuilder(EntityManager& entities, Entity entity) : _entities(&entities), _entity(entity) {}

    Entity GetEntity() const { return _entity; }

    template <class T>
    EntityBuilder& Set(const T& component) {
        _entities->SetComponent(_entity, component);
        return *this;
    }

    EntityBuilder& SetRenderGroup(RenderMask renderMask);
    EntityBuilder& SetActiveRenderGroup(LOD lod);
    EntityBuilder& SetRenderMember(Entity groupEntity, LOD lod);
    EntityBuilder& SetRenderElement(ElementMask elementMask);
    // Without a shadow of its own.
    EntityBuilder& SetRenderMesh(Mesh* mesh, Material* material, bool receivesShadow = false);
    EntityBuilder& SetRenderMesh(const RenderMesh& renderMesh);
    EntityBuilder& SetMaterialProperty(Vector4 value);
    EntityBuilder& SetLocalToWorld(const Matrix4x4& value);
    EntityBuilder& SetLocalToParent(const Matrix4x4& value);
    // What the scene object shows until the first frame decides anew.
    EntityBuilder& SetHybridActive(bool isActive);
    // Adds it where it is missing.
    EntityBuilder& SetRaycastTarget(const RaycastTargetComponent& value);

    EntityBuilder& SetCellCoordShared(const FCell2& cell);
    EntityBuilder& SetCellCoordComponent(const FCell2& cell);
    EntityBuilder& SetZoneCoordShared(const FZone2& zone);
    EntityBuilder& SetPipoSpawnRequest(const FCell2& cell);
    EntityBuilder& SetRoadTileGroup(int key);
    EntityBuilder& SetSiteTileGroup(int key);
    EntityBuilder& SetSphericalTransformComponent(Vector3 position, Quaternion rotation, Vector3 scale);

    // Copies of the entity, which itself goes. For a single one it is the entity itself.
    NativeArray<Entity> InstantiateAndDestroyOriginal(int instanceCount, Allocator allocator = Allocator::Temp) const;
    // Fills the whole span with copies.
    void InstantiateAndDestroyOriginal(std::span<Entity> copies) const;

private:
    EntityManager* _entities;
    Entity _entity;
};

inline EntityBuilder BuildEntity(EntityManager& entities, Entity entity) { return {entities, entity}; }
inline EntityBuilder BuildEntity(EntityManager& entities, const Archetype* archetype) {
    return {entities, entities.CreateEntity(archetype)};
}

}
