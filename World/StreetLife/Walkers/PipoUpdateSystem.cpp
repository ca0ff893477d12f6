/*
 * Moves the figures of walkers at each update: a job advances the progress of each, asks PipoWalk
 * for the pose at that point and writes it relative to the walker. The same job shifts the tap box
 * to where the walker's bounds now are. The job works on its own copy of the walk, so a changed
 * animation counts from the next update.
 */
#include "World/StreetLife/Walkers/PipoUpdateSystem.h"

#include "Engine/Entities/ComponentLookup.h"
#include "Engine/Entities/Transforms/Transforms.h"
#include "Engine/Tasks/FrameTime.h"
#include "World/Core/Components/RaycastTargets.h"
#include "World/Core/Components/RenderGroups.h"
#include "World/Core/RenderMaskProvider.h"

namespace Nimb::Game {

PipoUpdateSystem::PipoUpdateSystem(const RenderMaskProvider& renderMask, const PipoStreetCatalog& catalog)
    : _renderMask(renderMask), _catalog(catalog), _model(catalog.BakeSimpleModels().Matrix) {
    // Needs _model, which goes into the walk, so it cannot run before that member is set.
    UnsetOverrideAnimation();
}

void PipoUpdateSystem::SetOverrideAnimation(const PipoStreetAnimation& animation) {
    _walk = PipoWalk(animation, _model);
}

void PipoUpdateSystem::UnsetOverrideAnimation() {
    static const PipoStreetAnimation standing;
    SetOverrideAnimation(_catalog.StreetAnimation ? *_catalog.StreetAnimation : standing);
}

void PipoUpdateSystem::OnCreate() {
    _figures = Query(With<const RenderMember, PipoProgressComponent, LocalToParent, Collider3DComponent>());
}

void PipoUpdateSystem::OnUpdate() {
    if (!Contains(_renderMask.RenderMask, LOD::Detailed)) return;
    const ComponentLookup<const ActiveRenderGroup> groups(Entities());
    const ComponentLookup<const RenderBounds> bounds(Entities());
    _figures.ScheduleForEach([groups, bounds, walk = _walk, deltaTime = Time::Delta()](
                                 const RenderMember& member, PipoProgressComponent& progress, LocalToParent& place,
                                 Collider3DComponent& box) {
        // Progress of a culled walker stands still, and goes on from the same point later.
        const ActiveRenderGroup* walker = groups.Find(member.Group);
        if (!walker || walker->LOD == LOD::Culled) return;
        progress.Progress += progress.Speed * deltaTime;
        place.Value = walk.PoseAt(progress.Progress);
        const XZ center = bounds[member.Group].XZCenter();
        // With a center at 10 and a size of 2, the box starts at 9.
        box.Min = {center.X - box.Size.x / 2, 0, center.Z - box.Size.z / 2};
    });
}

}
