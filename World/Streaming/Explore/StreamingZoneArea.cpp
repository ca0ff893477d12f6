/*
 * Finds the zones under the camera and reports when they change. Rays through the corners of a
 * widened screen are cut at two heights, the hull of those points is measured in zones, and each
 * square it covers becomes a zone. The provider does this for the current camera, and the detector
 * asks it on each tick, comparing the answer with what it last reported.
 */
#include "World/Streaming/Explore/StreamingZoneArea.h"

#include <algorithm>
#include <cmath>

#include "Base/Geometry/ConvexHull.h"
#include "Data/Tables/Settings/GeneralSettings.h"
#include "Engine/Rendering/Camera.h"
#include "World/Camera/Arm/CameraArm.h"
#include "World/Streaming/CameraRenderAreaRasterizer.h"
#include "World/Streaming/ConvexHullRasterizer.h"
#include "World/Streaming/Explore/VillageExploreStreamerEventBus.h"

namespace Nimb::Game {

namespace {

// Six columns of cells and six rows, in metres.
const Vector2 zoneSize = UChunk2((CellShape::Width + CellShape::Side) * 3, CellShape::Length * 6).ToUnit2F();

}

StreamingZoneAreaRasterizer::StreamingZoneAreaRasterizer(const Data::VillageExploreSettings& settings)
    : _expandRatio(settings.AreaRasterizeExpandRatio) {}

void StreamingZoneAreaRasterizer::Calculate(const Camera& camera, float minEquatorY, float maxEquatorY,
                                            std::vector<FZone2>& result) const {
    // The ratio is centred on the middle of the screen: 1 gives 0 to 1, the screen itself, and 1.2
    // gives -0.1 to 1.1.
    const float low = 0.5f - _expandRatio / 2, high = 0.5f + _expandRatio / 2;
    std::vector<Vector2> frustum;
    for (const float height : {minEquatorY, maxEquatorY}) {
        for (const Vector3 corner : {Vector3{low, low, 0}, {low, high, 0}, {high, high, 0}, {high, low, 0}}) {
            CameraRenderAreaRasterizer::GetPointAtHeight(camera.ViewportPointToRay(corner), height, camera.FarClipPlane,
                                                         frustum);
        }
    }
    if (frustum.empty()) return;
    ConvexHull::CircularList<Vector2> hull;
    ConvexHull::ComputeConvexHull(frustum, hull, true);
    std::vector<Vector2> polygon;
    // Measured in zones, each zone is a unit square, so the squares found below are zones.
    for (const Vector2& point : hull) polygon.push_back({point.x / zoneSize.x, point.y / zoneSize.y});
    std::vector<Vector2Int> squares;
    ConvexHullRasterizer::Calculate(polygon, squares);
    for (const Vector2Int& square : squares) {
        result.push_back(FZone2(square.x * FZone2::ZoneSize, square.y * FZone2::ZoneSize));
    }
}

std::vector<FZone2> StreamingZoneAreaProvider::Calculate() const {
    std::vector<FZone2> area;
    _rasterizer.Calculate(_cameraArm.ExposeCamera(), -10, 200, area);
    return area;
}

void StreamingZoneAreaChangeDetector::Tick() {
    const std::vector<FZone2> area = _areas.Calculate();
    const float distance = _cameraArm.CameraDistance();
    // Only new zones count. An area that merely shrinks, or is empty, passes as known and is not
    // reported for that alone.
    const bool isKnown = std::ranges::all_of(
        area, [this](const FZone2& zone) { return std::ranges::find(_lastRenderArea, zone) != _lastRenderArea.end(); });
    // The distance is compared with the last reported one, so slow zooming adds up: 60 and then 50
    // more makes 110 and is reported.
    if (isKnown && std::abs(_lastCameraDistance - distance) < 100) return;
    _lastCameraDistance = distance;
    _lastRenderArea = area;
    _events.OnRenderAreaChanged(area);
}

}
