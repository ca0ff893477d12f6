/*
 * Carries the result of culling from entities to their scene objects in two stages. Jobs first
 * compare the flags stored on each entity with what its render group and, where it has one, its
 * element mask allow now, then store the new flags and queue the differences. Once the jobs are
 * done, OnUpdate empties the queues and switches the objects one by one. The stored flags are what
 * keeps an unchanged entity out of the queues.
 */
#include "World/Core/HybridCullSystem.h"

#include "Engine/Entities/ComponentLookup.h"
#include "Engine/Objects/SceneObject.h"
#include "World/Core/Components/RenderGroups.h"
#include "World/Core/Components/SceneLinks.h"
#include "World/Core/ISegmentVisibility.h"
#include "World/Core/RenderMaskProvider.h"

namespace Nimb::Game {

void HybridCullSystem::OnCreate() {
    // The two queries differ by RenderElementComponent, so an entity is in one of them at most and
    // its flags are written by a single job.
    _members = Query(With<const RenderMember, HybridActiveComponent>().Without<RenderElementComponent>());
    _membersWithElement = Query(With<const RenderMember, const RenderElementComponent, HybridActiveComponent>());
}

void HybridCullSystem::OnUpdate() {
    const NativeQueue<FoundChange> changes(Allocator::TempJob), elementChanges(Allocator::TempJob);
    FindChanges(changes);
    FindChangesWithElement(changes, elementChanges);
    // The jobs write to both queues, which live only as long as this call, so they have to end
    // before the queues are read or freed.
    Entities().CompleteAllJobs();
    while (const auto change = changes.TryDequeue()) Show(*change);
    while (const auto change = elementChanges.TryDequeue()) ShowElement(*change);
}

void HybridCullSystem::FindChanges(const NativeQueue<FoundChange>& changes) const {
    const ComponentLookup<const ActiveRenderGroup> groups(Entities());
    _members.ScheduleForEach([groups, changes = changes.AsParallelWriter()](Entity entity, const RenderMember& member,
                                                                            HybridActiveComponent& active) {
        const ActiveRenderGroup* group = groups.Find(member.Group);
        // An entity whose group is not found keeps the state it had. Past this line the flag is
        // known to be wrong, so flipping it gives the new value.
        if (!group || active.CombineActive == member.IsVisible(*group)) return;
        active.CombineActive = !active.CombineActive;
        changes.Enqueue({entity, active.CombineActive});
    });
}

void HybridCullSystem::FindChangesWithElement(const NativeQueue<FoundChange>& changes,
                                              const NativeQueue<FoundChange>& elementChanges) const {
    const ComponentLookup<const ActiveRenderGroup> groups(Entities());
    _membersWithElement.ScheduleForEach(
        [groups, elementMask = _renderMask.ElementMask, changes = changes.AsParallelWriter(),
         elementChanges = elementChanges.AsParallelWriter()](Entity entity, const RenderMember& member,
                                                             const RenderElementComponent& element,
                                                             HybridActiveComponent& active) {
            const ActiveRenderGroup* group = groups.Find(member.Group);
            if (!group) return;
            const bool isElementVisible = Overlaps(element.ElementMask, elementMask);
            // Both must agree. With a matching element mask but a culled group, CombineActive
            // becomes false and ElementActive true: a building then hides its culled parts and
            // keeps those that are never culled.
            const bool isVisible = isElementVisible && member.IsVisible(*group);
            // The old flags are compared before they are overwritten below. In the other order no
            // change would ever be found.
            if (active.CombineActive != isVisible) changes.Enqueue({entity, isVisible});
            if (active.ElementActive != isElementVisible) elementChanges.Enqueue({entity, isElementVisible});
            active.CombineActive = isVisible;
            active.ElementActive = isElementVisible;
        });
}

// Null when a change before this one has destroyed it.
SceneObject* HybridCullSystem::FindSceneObject(Entity entity) const {
    const Handle<Transform>* transform = Entities().TryGetComponent<Transform>(entity);
    return transform && *transform ? &(*transform)->Owner() : nullptr;
}

void HybridCullSystem::Show(const FoundChange& change) const {
    SceneObject* object = FindSceneObject(change.Changed);
    if (!object) return;
    if (auto* segment = object->GetComponent<ISegmentVisibility>()) {
        segment->SetVisibility(change.IsActive);
    } else {
        object->SetActive(change.IsActive);
    }
}

void HybridCullSystem::ShowElement(const FoundChange& change) const {
    SceneObject* object = FindSceneObject(change.Changed);
    auto* segment = object ? object->GetComponent<ISegmentVisibility>() : nullptr;
    // Objects without a segment need nothing here, since the element mask is already part of the
    // combined change that Show gets.
    if (segment) segment->SetNonCulVisibility(change.IsActive);
}

}
