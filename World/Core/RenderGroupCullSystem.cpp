/*
 * Sets the level of detail of each render group for the frame. Three queries sort the groups by
 * whether they have an element mask and a target, and each runs as a job with its own copy of one
 * LevelChooser. OnUpdate waits for all of them, so systems that run later, such as
 * HybridCullSystem, read finished levels.
 */
#include "World/Core/RenderGroupCullSystem.h"

#include "Base/Geometry/FrustumPlanes.h"
#include "Engine/Entities/ComponentLookup.h"
#include "World/Core/Components/RenderGroups.h"
#include "World/Core/RenderMaskProvider.h"

namespace Nimb::Game {
namespace {

// All that decides about the level of a group, as a copy for the jobs.
class LevelChooser {
public:
    LevelChooser(const RenderMaskProvider& masks, const FrustumFrameBuffer& frustum)
        : _renderMask(masks.RenderMask), _elementMask(masks.ElementMask), _planes(frustum.Get()) {
        if (const std::optional<Plane> plane = frustum.GetDetailPlane()) {
            const Vector3 normal = plane->Normal;
            // The same frustum, but ending at the detail plane, so that a box can be tested
            // against the distance at which the finest level stops.
            _detailPlanes =
                FrustumPlanes::WithFarPlane(_planes, Vector4{normal.x, normal.y, normal.z, plane->Distance});
        }
    }

    LOD Choose(const RenderGroup& group, const RenderBounds& bounds) const {
        using enum FrustumPlanes::InsideResult;
        if (_planes.Inside(bounds.Min, bounds.Max) == Out) return LOD::Culled;
        // Only levels that the group has and the world allows remain, and the highest of them
        // wins. If a group has three levels and the world allows the lower two, it gets the middle
        // one.
        RenderMask mask = group.DefaultMask & _renderMask;
        // Without a detail plane nothing counts as far. A box that the plane cuts through is not
        // out and keeps its finest level.
        const bool isFar = _detailPlanes && _detailPlanes->InsideFarPlane(bounds.Min, bounds.Max) == Out;
        if (isFar) mask &= ~RenderMask::MostDetailed;
        return GetHighest(mask);
    }
    LOD Choose(const RenderGroup& group, const RenderBounds& bounds, const RenderElementComponent& element) const {
        // The element mask comes first, since it is a cheap test that can spare the tests against
        // the planes.
        return Overlaps(element.ElementMask, _elementMask) ? Choose(group, bounds) : LOD::Culled;
    }

private:
    RenderMask _renderMask;
    ElementMask _elementMask;
    FrustumPlanes _planes;
    std::optional<FrustumPlanes> _detailPlanes;
};

}

void RenderGroupCullSystem::OnCreate() {
    _plainGroups = Query(With<const RenderGroup, const RenderBounds, ActiveRenderGroup>()
                             .Without<StashedComponent, RenderElementComponent>());
    // Groups with a target are left out here because the next query takes them. No group is in two
    // queries, so no two jobs write the same level.
    _groupsWithElement =
        Query(With<const RenderGroup, const RenderBounds, const RenderElementComponent, ActiveRenderGroup>()
                  .Without<StashedComponent, CulledIfTargetIsCulledComponent>());
    _groupsWithTarget = Query(With<const RenderGroup, const RenderBounds, const RenderElementComponent,
                                   const CulledIfTargetIsCulledComponent, ActiveRenderGroup>()
                                  .Without<StashedComponent>());
}

void RenderGroupCullSystem::OnUpdate() {
    const LevelChooser chooser(_renderMask, _frustum);
    _plainGroups.ScheduleForEach([chooser](const RenderGroup& group, const RenderBounds& bounds,
                                           ActiveRenderGroup& active) { active.LOD = chooser.Choose(group, bounds); });
    _groupsWithElement.ScheduleForEach(
        [chooser](const RenderGroup& group, const RenderBounds& bounds, const RenderElementComponent& element,
                  ActiveRenderGroup& active) { active.LOD = chooser.Choose(group, bounds, element); });
    // The third job reads the groups of other entities, which it can do beside the other jobs
    // because none of them writes a RenderGroup.
    const ComponentLookup<const RenderGroup> groups(Entities());
    _groupsWithTarget.ScheduleForEach(
        [chooser, groups](const RenderGroup& group, const RenderBounds& bounds, const RenderElementComponent& element,
                          const CulledIfTargetIsCulledComponent& target, ActiveRenderGroup& active) {
            // It may go a moment before those who depend on it.
            const RenderGroup* targetGroup = groups.Find(target.Target);
            // Looks at the target's own mask and not at its level for this frame, which another
            // job may be writing. A target that is merely out of the camera's view therefore does
            // not cull those who depend on it.
            const bool hasTarget = targetGroup && targetGroup->DefaultMask != RenderMask::Culled;
            active.LOD = hasTarget ? chooser.Choose(group, bounds, element) : LOD::Culled;
        });
    Entities().CompleteAllJobs();
}

}
