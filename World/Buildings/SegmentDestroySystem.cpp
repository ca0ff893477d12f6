/*
 * Removes a building's entities from the world in one batch. DestroySegment looks up the render
 * group by GUID, then gathers the members that point at that group and the entities that carry the
 * GUID themselves. Without a render group nothing is destroyed, not even parts that carry the
 * GUID.
 */
#include "World/Buildings/SegmentDestroySystem.h"

#include "Base/Types/DebugLogger.h"
#include "World/Core/Components/PlacedPipos.h"
#include "World/Core/Components/Places.h"
#include "World/Core/Components/RenderGroups.h"

namespace Nimb::Game {

namespace {
constexpr DebugLogger segmentDestroySystemLogger{"SegmentDestroySystem"};
}

void SegmentDestroySystem::OnCreate() {
    // A pipo with the GUID and a render group of its own must not be taken for the building, hence
    // the exclusion.
    _renderGroups = Query(
        With<const SegmentGuidComponent, const RenderGroup>().Without<AnonymousPipoComponent, PlacedPipoComponent>());
    _members = Query(With<const RenderMember>());
    _parts = Query(With<const SegmentGuidComponent>());
}

void SegmentDestroySystem::DestroySegment(SegmentGuid guid) {
    const Entity renderGroup = FindRenderGroup(guid);
    if (renderGroup == Entity::Null) {
        segmentDestroySystemLogger.Error("파괴하려는 세그먼트의 렌더그룹이 없습니다. 파괴요청을 무시합니다.");
        return;
    }
    // Gathered first and destroyed after both passes, so that nothing changes under the queries
    // while they run.
    std::vector<Entity> all;
    _members.ForEach([&](Entity entity, const RenderMember& member) {
        if (member.Group == renderGroup) all.push_back(entity);
    });
    // Some of them are members as well. They are passed over the second time.
    _parts.ForEach([&](Entity entity, const SegmentGuidComponent& segment) {
        if (segment.Value == guid) all.push_back(entity);
    });
    Entities().DestroyEntities(all);
}

Entity SegmentDestroySystem::FindRenderGroup(SegmentGuid guid) const {
    Entity found = Entity::Null;
    _renderGroups.ForEach([&](Entity entity, const SegmentGuidComponent& segment) {
        if (segment.Value == guid) found = entity;
    });
    return found;
}

}
