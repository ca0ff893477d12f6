/*
 * Finds where rays from a camera meet a horizontal plane. Screen and viewport points become rays,
 * which all go through RayToWorldXZ, and the free functions then drop the height; an empty result
 * stays empty on the way. The last two functions cast no ray and convert directly between cameras
 * or units.
 */
#include "Base/Scenes/GroundPoints.h"

#include "Base/Numbers/Vectors.h"
#include "Engine/Rendering/Camera.h"

namespace Nimb::Base {

namespace {

constexpr Vector2 viewportCenter{0.5f, 0.5f};

std::optional<XZ> ToGround(const std::optional<Vector3>& point) {
    return point ? std::optional(XZ(*point)) : std::nullopt;
}

}

std::optional<Vector3> CameraHelper::RayToWorldXZ(const Ray& ray, float y) {
    // A ray level with the plane would divide by almost zero, so it gives no point, even when it
    // lies in the plane.
    if (Approximately(ray.Direction.y, 0)) return std::nullopt;
    // From a height of 10 with a direction of -0.5 in y, the plane at 0 is (0 - 10) / -0.5 = 20
    // ahead. A direction of 0.5 gives -20, which is behind the origin and gives no point.
    const float distance = (y - ray.Origin.y) / ray.Direction.y;
    return distance > 0 ? std::optional(ray.GetPoint(distance)) : std::nullopt;
}

std::optional<Vector3> CameraHelper::ViewportToWorldXZ(const Camera& camera, Vector2 viewportPoint, float y) {
    return RayToWorldXZ(camera.ViewportPointToRay(XY0(viewportPoint)), y);
}

std::optional<Vector3> CameraHelper::ScreenToWorldXZ(const Camera& camera, Vector2 screenPoint, float y) {
    return RayToWorldXZ(camera.ScreenPointToRay(XY0(screenPoint)), y);
}

std::optional<Vector3> CameraHelper::CenterToWorldXZ(const Camera& camera) {
    return ViewportToWorldXZ(camera, viewportCenter);
}

std::optional<XZ> RaycastToXZPlane(const Ray& ray, float y) { return ToGround(CameraHelper::RayToWorldXZ(ray, y)); }
std::optional<XZ> RaycastToGround(const Ray& ray) { return RaycastToXZPlane(ray, 0); }

std::optional<XZ> ScreenPointToGroundPoint(const Camera& camera, Vector2 screenPoint) {
    return ToGround(CameraHelper::ScreenToWorldXZ(camera, screenPoint));
}

std::optional<XZ> RaycastWorldToXZPlane(const Camera& camera, Vector3 worldPosition, float y) {
    // Only the place in the picture is kept, since the ray finds its own distance.
    return ToGround(CameraHelper::ViewportToWorldXZ(camera, XY(camera.WorldToViewportPoint(worldPosition)), y));
}
std::optional<XZ> RaycastWorldToGround(const Camera& camera, Vector3 worldPosition) {
    return RaycastWorldToXZPlane(camera, worldPosition, 0);
}

std::optional<XZ> RaycastViewportCenterToXZPlane(const Camera& camera, float y) {
    return ToGround(CameraHelper::ViewportToWorldXZ(camera, viewportCenter, y));
}
std::optional<XZ> RaycastViewportCenterToGround(const Camera& camera) {
    return RaycastViewportCenterToXZPlane(camera, 0);
}

Vector3 ConvertWorldPositionWithSameViewportPoint(const Camera& camera, const Camera& targetCamera,
                                                  Vector3 worldPosition) {
    return targetCamera.ViewportToWorldPoint(camera.WorldToViewportPoint(worldPosition));
}

Vector2 ScreenVectorToWorldVector(const Camera& orthographicCamera, Vector2 screenDelta) {
    const Vector2Int screen = Graphics::ScreenSize();
    // A size of 5 makes the view 10 high, and 20 wide at an aspect of 2. On a screen of 2000 by
    // 1000, a delta of 100 by 100 pixels then gives 1 by 1.
    const float height = 2 * orthographicCamera.OrthographicSize;
    return {height * orthographicCamera.Aspect() * screenDelta.x / static_cast<float>(screen.x),
            height * screenDelta.y / static_cast<float>(screen.y)};
}

}
