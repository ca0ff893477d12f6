#pragma once

#include <array>

#include "Base/Geometry/Cell.h"
#include "Engine/Entities/World.h"
#include "World/Core/Fwd.h"

namespace Nimb::Game {

// All that stands in the cell.
void DestroyAllEntities(World& world, const FCell2& cell);
// All that stands in any cell. The systems hear of it at once.
void DestroyAllEntities(World& world);

// So many entities that have these shared values in common.
template <class... Shared>
NativeArray<Entity> AllocateEntityArray(EntityManager& entities, const Archetype* archetype, int count,
                                        Allocator allocator, const Shared&... shared) {
    NativeArray<Entity> created(count, allocator);
    if (count == 0) return created;
    const Entity original = entities.CreateEntity(archetype);
    (entities.SetComponent(original, shared), ...);
    entities.Instantiate(original, created.Span());
    entities.DestroyEntity(original);
    return created;
}

}
