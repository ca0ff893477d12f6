/*
 * Makes an entity that stands for a scene object and ties it to a walker. It takes over the
 * walker's cell, has him as its parent and joins his render group at the most detailed level. The
 * object is linked to it at the end, when the entity has its components.
 */
#include "World/StreetLife/Villagers/DetailEntity.h"

#include "Engine/Entities/Transforms/Transforms.h"
#include "World/Core/Components/Places.h"
#include "World/Core/Components/RenderGroups.h"
#include "World/Core/Components/SceneLinks.h"
#include "World/Core/EntityBuilder.h"
#include "World/Core/NimbSceneObjectEntity.h"

namespace Nimb::Game {

// The walker must exist and have a cell. What is returned is the new entity, which the caller
// keeps to destroy it later.
Entity CreateDetailEntity(World& world, Entity walker, SceneObject& object) {
    EntityManager& entities = world.Entities();
    const auto* archetype =
        entities.CreateArchetype<CellCoordShared, RenderElementComponent, Transform, NeedDestroyHybridComponent,
                                 HybridActiveComponent, Parent, LocalToParent, LocalToWorld, DestroyWithoutParent,
                                 RenderMember, CopyTransformToSceneObject>();
    const Entity detail = BuildEntity(entities, archetype)
                              .SetCellCoordShared(entities.GetComponent<CellCoordShared>(walker).Coord)
                              .SetRenderElement(ElementMask::Pedestrian)
                              .SetRenderMember(walker, LOD::MostDetailed)
                              .SetHybridActive(true)
                              .Set(Parent{walker})
                              .GetEntity();
    NimbSceneObjectEntity::AddComponent(object, world, detail);
    return detail;
}

}
