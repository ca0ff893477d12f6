#pragma once

#include <optional>

#include "Base/Geometry/XZ.h"
#include "Base/Scenes/Fwd.h"
#include "Engine/Core/Shapes.h"

// Where on the ground, or on another horizontal plane, something on the screen lies. There is no such point when the
// plane is not ahead.
namespace Nimb::Base {

namespace CameraHelper {

std::optional<Vector3> RayToWorldXZ(const Ray& ray, float y);
std::optional<Vector3> ViewportToWorldXZ(const Camera& camera, Vector2 viewportPoint, float y = 0);
std::optional<Vector3> ScreenToWorldXZ(const Camera& camera, Vector2 screenPoint, float y = 0);
std::optional<Vector3> CenterToWorldXZ(const Camera& camera);

}

std::optional<XZ> RaycastToXZPlane(const Ray& ray, float y);
std::optional<XZ> RaycastToGround(const Ray& ray);
std::optional<XZ> ScreenPointToGroundPoint(const Camera& camera, Vector2 screenPoint);
// Behind a point of the world, as the camera sees it.
std::optional<XZ> RaycastWorldToXZPlane(const Camera& camera, Vector3 worldPosition, float y);
std::optional<XZ> RaycastWorldToGround(const Camera& camera, Vector3 worldPosition);
std::optional<XZ> RaycastViewportCenterToXZPlane(const Camera& camera, float y);
std::optional<XZ> RaycastViewportCenterToGround(const Camera& camera);

// What the target camera shows at the same place and distance.
Vector3 ConvertWorldPositionWithSameViewportPoint(const Camera& camera, const Camera& targetCamera,
                                                  Vector3 worldPosition);
// From pixels to metres, for cameras without perspective.
Vector2 ScreenVectorToWorldVector(const Camera& orthographicCamera, Vector2 screenDelta);

}
