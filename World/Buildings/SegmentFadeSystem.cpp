/*
 * Decides on each update which detailed buildings are faded. A building gets 1 if it stands
 * between the person and the camera, otherwise its depth below the screen, and is faded above the
 * threshold. The number is kept in SegmentFadeComponent, so that only a crossing of the threshold
 * reaches the scene object.
 */
#include "World/Buildings/SegmentFadeSystem.h"

#include <optional>

#include "Base/Geometry/FrustumPlanes.h"
#include "Framework/Assets/WorldAssetCatalogs.h"
#include "World/Buildings/SegmentSceneObject.h"
#include "World/Core/Components/RenderGroups.h"
#include "World/Core/Components/Segments.h"

namespace Nimb::Game {

namespace {

// 0 at the lower edge of the screen, and growing downwards from there. What stands behind the camera can still reach
// into the picture, and is as far below as can be.
float DepthBelowScreen(const Matrix4x4& worldToProjection, Vector3 point) {
    const Vector4 projected = worldToProjection * Vector4{point.x, point.y, point.z, 1};
    // The lower edge is at -1 after the division and gives 0. A point at -1.5 gives 0.25, and the
    // middle of the screen gives -0.5.
    return projected.w > 0 ? (projected.y / projected.w + 1) * -0.5f : 1;
}

}

void SegmentFadeSystem::OnCreate() {
    _segments = Query(With<const ActiveRenderGroup, const RenderBounds, SegmentFadeComponent, const Transform>()
                          .Without<StashedComponent>());
}

void SegmentFadeSystem::OnUpdate() {
    const float threshold = _settings.BuildingFadeThreshold;
    const bool isFadingOff = Entities().HasSingleton<SegmentFadeDisableSingleton>();
    std::optional<SegmentClearViewSingleton> view;
    if (Entities().HasSingleton<SegmentClearViewSingleton>()) {
        view = Entities().GetSingleton<SegmentClearViewSingleton>();
    }
    const auto fadeOf = [&](const RenderBounds& bounds) {
        // Tested first, so a building in front of the person fades even while the singleton turns
        // the other fading off.
        if (view && bounds.IsCrossedBy(view->Person, view->Camera)) return 1.0f;
        return isFadingOff ? -1 : DepthBelowScreen(_frustum.WorldToProjection, bounds.BottomCenter());
    };
    std::vector<std::pair<Handle<Transform>, bool>> changes;
    _segments.ForEach([&](const ActiveRenderGroup& group, const RenderBounds& bounds, SegmentFadeComponent& segment,
                          const Handle<Transform>& transform) {
        if (group.LOD < LOD::Detailed) return;
        const float fade = fadeOf(bounds);
        const bool isFaded = fade > threshold;
        // With a threshold of 0.1, going from 0.05 to 0.2 is a change, and from 0.2 to 0.3 is
        // none.
        if (isFaded != segment.Fade > threshold) changes.emplace_back(transform, isFaded);
        segment.Fade = fade;
    });
    // Applied after the query, so that scene objects are not touched while it runs.
    for (const auto& [transform, isFaded] : changes) {
        auto* object = transform ? transform->GetComponent<SegmentSceneObject>() : nullptr;
        if (object) object->SetFade(isFaded);
    }
}

}
