/*
 * Turns the children of _colliderRoot into boxes for taps, held in a buffer on one entity that
 * carries the segment's identifier. OnCreateSceneObject builds that entity and remembers it along
 * with its manager, so that OnDestroy can remove it again.
 */
#include "World/Taps/BuildingColliderGroupBehaviour.h"

#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Objects/Scene.h"
#include "World/Core/Components/Places.h"
#include "World/Core/Components/RaycastTargets.h"
#include "World/Core/EntityBuilder.h"

namespace Nimb::Game {
namespace {

// Turns the scale instead of the corners, which fits quarter turns. A scale of (1, 2, 3) is 4 by 8
// by 12; a quarter turn about y swaps x and z and makes one negative, so the absolute values give
// 12 by 8 by 4.
Collider3DBufferElement BoxOf(const Transform& part) {
    constexpr float BlockSize = 4;
    const Vector3 turned = part.Rotation() * part.LocalScale() * BlockSize;
    const Vector3 size{std::abs(turned.x), std::abs(turned.y), std::abs(turned.z)};
    return {part.Position() - Vector3{size.x / 2, 0, size.z / 2}, size};
}

}

void BuildingColliderGroupBehaviour::OnCreateSceneObject(SegmentGuid segment, const FCell2& cell,
                                                         EntityManager& entities) {
    using Target = RaycastTargetComponent;
    const auto* archetype =
        entities.CreateArchetype<Target, Collider3DBufferElement, CellCoordShared, SegmentGuidComponent>();
    _entities = &entities;
    _entity = BuildEntity(entities, archetype)
                  .SetCellCoordShared(cell)
                  .Set(SegmentGuidComponent{segment})
                  .Set(Target::CreateSegment3D(segment))
                  .GetEntity();
    auto& boxes = entities.GetBuffer<Collider3DBufferElement>(_entity);
    // Without a root the entity remains, with an empty buffer.
    for (int i = 0; _colliderRoot && i < _colliderRoot->ChildCount(); ++i) {
        boxes.push_back(BoxOf(_colliderRoot->GetChild(i)));
    }
}

// The manager is null if OnCreateSceneObject never ran, and then there is no entity to remove.
void BuildingColliderGroupBehaviour::OnDestroy() {
    // The world goes with its scene.
    if (_entities && Scenes::IsLoaded()) _entities->DestroyEntity(_entity);
}

void BuildingColliderGroupBehaviour::Describe(ComponentRecord<BuildingColliderGroupBehaviour>& record) {
    record.Fields<&BuildingColliderGroupBehaviour::_colliderRoot>();
}

namespace {
const RegisterComponent<BuildingColliderGroupBehaviour> registeredBuildingColliderGroupBehaviour;
}

}
