/*
 * Finds the point that the camera may look at, given the box of the plot. KeepOnArea leaves a
 * point over the plot alone, and otherwise moves it along the line of sight to a side of the box,
 * or straight to the edge if that line misses. SlideToHeight follows the same line to a given
 * height and then clamps. Both change only the root position and the elbow height of the state.
 */
#include "Features/BuildMode/Editing/Camera/CameraAreaPasses.h"

#include <algorithm>
#include <array>
#include <cmath>

#include "Base/Scenes/GroundPoints.h"
#include "Engine/Objects/Transform.h"
#include "Features/BuildMode/Structures/BuildArea.h"
#include "Features/BuildMode/Structures/IStructureRootProvider.h"

namespace Nimb::Game {

namespace {

// Below all that is ever looked at.
constexpr float depth = -10;

// The box must not be turned inside out, as std::clamp requires min to be no greater than max.
XZ ClampTo(const Bounds& area, const XZ& place) {
    const Vector3 min = area.Min(), max = area.Max();
    return {std::clamp(place.X, min.x, max.x), std::clamp(place.Z, min.z, max.z)};
}

// Where the ray comes into the box.
std::optional<Vector3> FindEntry(const Ray& ray, const Bounds& box) {
    const Vector3 min = box.Min(), max = box.Max();
    // Starting at 0 keeps what lies behind the origin out; a ray that begins inside the box enters
    // at its origin.
    float begin = 0, end = std::numeric_limits<float>::max();
    for (float Vector3::* const axis : {&Vector3::x, &Vector3::y, &Vector3::z}) {
        const float way = ray.Direction.*axis, from = ray.Origin.*axis;
        // A ray parallel to this pair of sides can't cross them, and dividing by 0 must be
        // avoided.
        if (way == 0 && (from < min.*axis || from > max.*axis)) return {};
        if (way == 0) continue;
        const auto [first, last] = std::minmax({(min.*axis - from) / way, (max.*axis - from) / way});
        begin = std::max(begin, first);
        end = std::min(end, last);
    }
    if (begin > end) return {};
    return ray.GetPoint(begin);
}

CameraState LookAt(CameraState state, Vector3 point) {
    state.RootPosition = XZ(point);
    state.ElbowHeight = point.y;
    return state;
}

}

Bounds CameraAreaPasses::BoundsOf(const IBuildArea& buildArea, const IStructureRootProvider& root) {
    const Vector3 size = ToFloat(buildArea.Size().Get().ToUnit());
    const Transform& transform = root.Get();
    return Bounds::FromCorners(transform.Position(), transform.Position())
        .Encapsulating(transform.TransformPoint(size));
}

CameraState CameraAreaPasses::KeepOnArea(CameraState state, const Bounds& area) {
    const XZ inside = ClampTo(area, state.RootPosition);
    if (inside == state.RootPosition) return state;
    const Ray view = state.Ray();
    const std::optional<Vector3> below = CameraHelper::RayToWorldXZ(view, depth);
    const std::optional<Vector3> front = FindEntry(view, area);
    // The far side is the entry of the reversed ray, sent back from below the ground.
    const std::optional<Vector3> back = below ? FindEntry({*below, -view.Direction}, area) : std::nullopt;
    if (!front || !back) return state.MutateRootPosition(inside);
    const auto way = [&](Vector3 point) { return std::abs(point.y - state.ElbowHeight); };
    // For a plot 24 deep and 20 high, seen at 45 degrees with the root at z 30, the sides are met
    // at heights 20 and 6. From height 0 the second is nearer.
    return LookAt(state, way(*front) < way(*back) ? *front : *back);
}

CameraState CameraAreaPasses::SlideToHeight(CameraState state, float height, const Bounds& area) {
    const std::optional<Vector3> point = CameraHelper::RayToWorldXZ(state.Ray(), height);
    state.ElbowHeight = height;
    if (point) state.RootPosition = ClampTo(area, XZ(*point));
    return state;
}

}
