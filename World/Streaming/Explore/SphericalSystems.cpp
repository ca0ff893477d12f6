/*
 * Carries things from flat ground onto the globe and decides at which level of detail each render
 * group is drawn. Both systems read the globe from the shared distortion at the start of an update
 * and hand their jobs a copy, so one update works with one globe throughout. The flat place is
 * only read here, so bending starts afresh each time and errors cannot pile up. Each update waits
 * for its jobs before it returns.
 */
#include "World/Streaming/Explore/SphericalSystems.h"

#include "Base/Geometry/FrustumPlanes.h"
#include "Engine/Entities/Transforms/Transforms.h"
#include "Engine/Objects/Transform.h"
#include "World/Core/Components/Explore.h"
#include "World/Core/Components/RenderGroups.h"
#include "World/Core/RenderMaskProvider.h"
#include "World/Streaming/Explore/SphericalDistortion.h"

namespace Nimb::Game {

namespace {

SphericalPlace Bend(const SphericalTransformComponent& flat, const SphericalProperties& globe) {
    return SphericalHelper::WorldToSpherical({flat.Position.x, flat.Position.y, flat.Position.z}, flat.Rotation, globe);
}

}

void SphericalTransformSystem::OnCreate() {
    _sceneObjects = Query(With<const SphericalTransformComponent, const Transform>());
    _matrices = Query(With<const SphericalTransformComponent, LocalToWorld>());
}

void SphericalTransformSystem::OnUpdate() {
    // While the distortion is off, matrices and objects keep the place they were last given.
    if (!_distortion.DistortionEnabled()) return;
    const SphericalProperties globe = _distortion.Properties();
    _matrices.ScheduleForEach([globe](const SphericalTransformComponent& flat, LocalToWorld& place) {
        const SphericalPlace bent = Bend(flat, globe);
        place.Value = Matrix4x4::TRS(bent.Position, bent.Rotation, flat.Scale);
    });
    Entities().CompleteAllJobs();
    _sceneObjects.ForEach([&](const SphericalTransformComponent& flat, const Handle<Transform>& object) {
        if (!object) return;
        const SphericalPlace bent = Bend(flat, globe);
        // Only place and turn are written. The matrices above also take their scale from the flat
        // component, but a scene object keeps its own.
        object->SetPositionAndRotation(bent.Position, bent.Rotation);
    });
}

void RenderRadiusCullSystem::OnCreate() {
    // TerrainComponent splits the groups, so that none is matched by both queries. Stashed groups
    // are in neither and keep their last level of detail.
    _terrain = Query(With<const RenderGroup, const RenderRadius, const TerrainComponent, ActiveRenderGroup>()
                         .Without<StashedComponent>());
    _villages = Query(
        With<const RenderGroup, const RenderRadius, ActiveRenderGroup>().Without<StashedComponent, TerrainComponent>());
}

void RenderRadiusCullSystem::OnUpdate() {
    const SphericalProperties globe = _distortion.Properties();
    const FrustumPlanes view(_frustum.Get());
    const auto choose = [&](const FrustumPlanes& planes) {
        return [globe, planes, mask = _renderMask.RenderMask](const RenderGroup& group, const RenderRadius& sphere,
                                                              ActiveRenderGroup& active) {
            const Vector3 center = SphericalHelper::WorldToSpherical(sphere.Center, globe);
            // A sphere that merely touches the view counts as seen, since only one wholly outside
            // is culled.
            const bool isSeen = planes.Inside(center, sphere.Radius) != FrustumPlanes::InsideResult::Out;
            active.LOD = isSeen ? GetHighest(group.DefaultMask & mask) : LOD::Culled;
        };
    };
    _terrain.ScheduleForEach(choose(view));
    _villages.ScheduleForEach(choose(FrustumPlanes::LimitVisibleRange(view, globe.VisibleLimit)));
    Entities().CompleteAllJobs();
}

}
