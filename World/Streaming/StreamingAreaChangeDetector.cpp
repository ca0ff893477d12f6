/*
 * Compares the cells in the camera's view and the camera's distance with those last reported, and
 * raises an event when either differs enough.
 */
#include "World/Streaming/StreamingAreaChangeDetector.h"

#include <algorithm>
#include <cmath>

#include "World/Camera/Arm/CameraArm.h"
#include "World/Streaming/CameraRenderAreaRasterizer.h"
#include "World/Streaming/GlobalStreamerState.h"

namespace Nimb::Game {

void StreamingAreaChangeDetector::Tick() {
    if (!_state.IsUpdatedByRenderArea()) return;
    _area.clear();
    CameraRenderAreaRasterizer::CalculateForRoaming(_cameraArm.ExposeCamera(), _area);
    // Leaves before anything is stored, so the next smaller area is compared with the last one
    // reported.
    if (_area.size() > _maxCells) return;
    const float distance = _cameraArm.CameraDistance();
    if (!NeedUpdateRenderArea(_area) && !NeedUpdateCameraDistance(distance)) return;
    _lastCameraDistance = distance;
    _lastRenderArea = {_area.begin(), _area.end()};
    _events.OnRenderAreaChanged(_area);
}

bool StreamingAreaChangeDetector::NeedUpdateRenderArea(const std::vector<FCell2>& area) const {
    // Only new cells count: going from two cells to one of them reports nothing.
    return std::ranges::any_of(area, [this](const FCell2& cell) { return !_lastRenderArea.contains(cell); });
}

bool StreamingAreaChangeDetector::NeedUpdateCameraDistance(float distance) const {
    // From 500, a move to 590 is ignored and one to 600 counts. The negation makes NaN count too.
    return !(std::abs(_lastCameraDistance - distance) < 100);
}

}
