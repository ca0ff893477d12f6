#pragma once

#include <vector>

#include "Base/Geometry/Cell.h"
#include "Engine/Core/Shapes.h"
#include "World/Streaming/Fwd.h"

// Finds the cells that a camera sees.
namespace Nimb::Game::CameraRenderAreaRasterizer {

// Appends the cells under the part of the view that lies between two heights.
void Calculate(const Camera& camera, float minEquatorY, float maxEquatorY, std::vector<FCell2>& result);
// With room for what stands on the ground.
void CalculateForRoaming(const Camera& camera, std::vector<FCell2>& result);

// Appends where the ray comes to the height, or its end when it does not get that far. Nothing when it leads away.
void GetPointAtHeight(const Ray& ray, float height, float maxRayDistance, std::vector<Vector2>& result);

}
