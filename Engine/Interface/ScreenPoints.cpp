/*
 * Converts points on the screen into points on a rectangle's plane, by way of a ray, and ranks
 * canvases by their distance from the camera.
 */
#include "Engine/Interface/ScreenPoints.h"

#include <cmath>

#include "Engine/Interface/Canvas.h"
#include "Engine/Objects/Transform.h"
#include "Engine/Rendering/Camera.h"

namespace Nimb::Engine {

Ray ScreenPointToRay(const Camera* camera, Vector2 screen) {
    return camera ? camera->ScreenPointToRay({screen.x, screen.y, 0}) : Ray{{screen.x, screen.y, -1}, Vector3::Forward};
}

Vector2 PointOnPlane(const Transform& plane, const Ray& ray) {
    const Matrix4x4 toLocal = plane.WorldToLocalMatrix();
    const Vector3 origin = toLocal.MultiplyPoint3x4(ray.Origin);
    const Vector3 direction = toLocal.MultiplyVector(ray.Direction);
    // Solves for z = 0 in local space: from z -10 with a direction of z 2, it goes 5 directions
    // on. A ray along the plane has no such point, so its origin is taken.
    const Vector3 point = direction.z == 0 ? origin : origin - direction * (origin.z / direction.z);
    return {point.x, point.y};
}

Vector2 ScreenToLocalPoint(const Transform& plane, const Camera* camera, Vector2 screen) {
    return PointOnPlane(plane, ScreenPointToRay(camera, screen));
}

int FindDepth(const Canvas& root, const Camera* camera) {
    if (!camera || root.RenderMode != CanvasRenderMode::WorldSpace) return 0;
    const Transform& eye = camera->GetTransform();
    // In hundredths, so that canvases of one plane stay in their order.
    constexpr float steps = 100;
    // Measured along the view direction and negated, so that nearer is higher: 2.5 units ahead
    // gives -250.
    return -static_cast<int>(std::lround(steps * Dot(eye.Forward(), root.GetTransform().Position() - eye.Position())));
}

}
