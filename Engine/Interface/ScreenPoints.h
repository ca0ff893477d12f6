#pragma once

#include "Engine/Core/Shapes.h"
#include "Engine/Interface/Fwd.h"

namespace Nimb::Engine {

// Without a camera, world space is that of the screen's pixels.
Ray ScreenPointToRay(const Camera* camera, Vector2 screen);
// Where the ray meets the plane of the rectangle, in the rectangle's space.
Vector2 PointOnPlane(const Transform& plane, const Ray& ray);
Vector2 ScreenToLocalPoint(const Transform& plane, const Camera* camera, Vector2 screen);

// Of several canvases of one sorting order, those with the highest are in front. In the world these are the nearest,
// and before them all lie those that fill the screen.
int FindDepth(const Canvas& root, const Camera* camera);

}
