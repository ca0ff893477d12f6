/*
 * Turns the view of a camera into cells. Rays through the four corners of the viewport are cut at
 * two heights, the convex hull of these points is taken, and the hull is rasterized once for even
 * and once for odd columns. The working lists are static and keep their memory between calls, so
 * calls must not overlap.
 */
#include "World/Streaming/CameraRenderAreaRasterizer.h"

#include <algorithm>

#include "Base/Geometry/ConvexHull.h"
#include "Engine/Rendering/Camera.h"
#include "World/Streaming/ConvexHullRasterizer.h"

namespace Nimb::Game::CameraRenderAreaRasterizer {

namespace {

// Two columns of cells, and one row. Each even cell takes the square from its corner, together with the strip in which
// the next column reaches over. The odd ones do the same, half a square further on.
const Vector2 lattice = UChunk2(CellShape::Width + CellShape::Side, CellShape::Length).ToUnit2F();
constexpr Vector2 oddShift{0.5f, 0.5f};

// Square (2, 3) becomes cell (4, 3) for parity 0 and (5, 3) for parity 1, so the two passes never
// append the same cell.
void AppendColumns(const ConvexHull::CircularList<Vector2>& hull, int parity, std::vector<FCell2>& result) {
    static std::vector<Vector2> polygon;
    static std::vector<Vector2Int> squares;
    polygon.clear();
    squares.clear();
    for (const Vector2& point : hull) {
        polygon.push_back({point.x / lattice.x - oddShift.x * static_cast<float>(parity),
                           point.y / lattice.y - oddShift.y * static_cast<float>(parity)});
    }
    ConvexHullRasterizer::Calculate(polygon, squares);
    for (const Vector2Int& square : squares) result.push_back(FCell2(2 * square.x + parity, square.y));
}

}

void GetPointAtHeight(const Ray& ray, float height, float maxRayDistance, std::vector<Vector2>& result) {
    float distance = maxRayDistance;
    // From a height of 50 with direction y -0.5, height 0 is reached at 50 / 0.5 = 100. With 0.5
    // it comes to -100 and is dropped. A level ray would divide by zero, so it keeps the full
    // length.
    if (ray.Direction.y != 0) distance = (ray.Origin.y - height) / -ray.Direction.y;
    if (distance < 0) return;
    const Vector3 point = ray.GetPoint(std::min(distance, maxRayDistance));
    result.push_back({point.x, point.z});
}

void Calculate(const Camera& camera, float minEquatorY, float maxEquatorY, std::vector<FCell2>& result) {
    static std::vector<Vector2> frustum;
    static ConvexHull::CircularList<Vector2> hull;
    frustum.clear();
    hull.clear();
    for (const float height : {minEquatorY, maxEquatorY}) {
        for (const Vector3 corner : {Vector3{0, 0, 0}, {0, 1, 0}, {1, 1, 0}, {1, 0, 0}}) {
            GetPointAtHeight(camera.ViewportPointToRay(corner), height, camera.FarClipPlane, frustum);
        }
    }
    // No corner ray comes to either height, so there is no hull to build and the result stays as
    // it was.
    if (frustum.empty()) return;
    ConvexHull::ComputeConvexHull(frustum, hull, true);
    AppendColumns(hull, 0, result);
    AppendColumns(hull, 1, result);
}

void CalculateForRoaming(const Camera& camera, std::vector<FCell2>& result) { Calculate(camera, -10, 200, result); }

}
