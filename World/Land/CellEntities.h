#pragma once

#include <vector>

#include "Base/Geometry/RotationCW4.h"
#include "Engine/Entities/EntityManager.h"
#include "World/Core/Components/Places.h"
#include "World/Core/Components/RenderGroups.h"

// What all factories of the land do. They keep no lists of what they made, but find it again by its cell.
namespace Nimb::Game {

template <class... Component>
EntityQuery QueryCell(EntityManager& entities, const FCell2& cell) {
    EntityQuery query(entities, With<const CellCoordShared, const Component...>());
    query.FilterBy(CellCoordShared{cell});
    return query;
}

// Of those with the component and the tags, the ones whose component matches.
template <class Component, class... Tag, class Matches>
void DestroyInCell(EntityManager& entities, const FCell2& cell, Matches matches) {
    std::vector<Entity> found;
    QueryCell<Component, Tag...>(entities, cell).ForEach([&](Entity entity, const Component& component) {
        if (matches(component)) found.push_back(entity);
    });
    entities.DestroyEntities(found);
}

// In all cells.
template <class Tag>
void SetLODOfMembers(EntityManager& entities, LOD lod) {
    EntityQuery(entities, With<const Tag, RenderMember>()).ForEach([lod](RenderMember& member) { member.LOD = lod; });
}

inline Matrix4x4 PlaceOnGround(Vector3 position, RotationCW4 rotation) {
    return Matrix4x4::TRS(position, RotationCW4Utils::GetQuaternionAroundUpAxis(rotation), Vector3::One);
}

// Quads stand upright when they are made.
inline Matrix4x4 LayFlat(Vector3 center, Vector3 size) {
    return Matrix4x4::TRS(center, Quaternion::AngleAxis(90, Vector3::Right), size);
}

}
