/*
 * Holds the camera over a rectangle measured in chunks, with a wall whose strength comes from the
 * component's fields. Enabling connects the wall and asks the provider, if there is one, for the
 * rectangle; disabling disconnects it. While connected, both the push and the pan first work out
 * the distance to the nearest edge, and without a rectangle both leave things as they are.
 */
#include "World/Camera/Boundaries/RectBoundCamera.h"

#include <algorithm>
#include <cmath>

#include "Base/Geometry/CoordTranslator.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Records/ValueForms.h"
#include "Engine/Tasks/FrameTime.h"
#include "Model/Records/Buildings/SegmentRecord.h"
#include "World/Camera/Mixing/CameraSystem.h"

namespace Nimb::Game {

namespace {

// Beyond the nearer edge; negative between the two.
float Overshoot(float value, float low, float high) {
    // Between 0 and 10, a value of 3 is nearer to the low edge and gives -3, while 12 gives 2.
    return std::abs(value - high) > std::abs(low - value) ? low - value : value - high;
}

}

FChunkRect RectBoundCameraSegmentRecordBoundaryProvider::GetChunkRect() const {
    return _coordTranslator.ToFloating(_segmentRecord.AABB);
}

float RectBoundCameraBehaviour::CalculateDistanceInChunk(const XZ& rootPosition, const FChunkRect& rect) {
    const Vector2 min = rect.Min.ToUnit2F();
    const Vector2 max = rect.Max().ToUnit2F();
    // The larger overshoot decides. Inside, that is the nearest of the four edges. Past a corner
    // it is the longer way out along one axis, not the diagonal: 3 and 4 units out count as 4.
    const float overshoot = std::max(Overshoot(rootPosition.X, min.x, max.x), Overshoot(rootPosition.Z, min.y, max.y));
    return -overshoot / static_cast<float>(UChunk(1).ToUnit());
}
CameraBoundaryProperties RectBoundCameraBehaviour::CalculateBoundaryProperties(const CameraState& state,
                                                                               const FChunkRect& rect) {
    return CameraBoundaryProperties::FromCameraState(XZ(rect.ToUnit().Center()),
                                                     CalculateDistanceInChunk(state.RootPosition, rect), state);
}

BoundaryWall RectBoundCameraBehaviour::Wall() const {
    // The range runs from inner to outer, hence y before x. With the default range and a
    // multiplier of 1, depth on the border itself is 0.2 / 0.5 = 0.4, so an outward pan keeps 0.6
    // of its length.
    return {.Outer = _range.y,
            .Inner = _range.x,
            .Acceleration = _acceleration,
            .Drag = _drag,
            .MaxModification = _maxModification};
}

void RectBoundCameraBehaviour::PushBack(CameraState& state) {
    if (_centerRect) Wall().AccelerateToCenter(state, CalculateBoundaryProperties(state, *_centerRect), Time::Delta());
}

bool RectBoundCameraBehaviour::TryAttenuationGestureMove(const CameraState& state, XZ& move) {
    if (move == XZ() || !_centerRect) return false;
    const CameraBoundaryProperties place = CalculateBoundaryProperties(state, *_centerRect);
    if (Wall().IsReached(place)) move = Wall().Attenuate(state, place, move);
    return true;
}

void RectBoundCameraBehaviour::OnEnable() {
    _hooks = ConnectBoundary(*_cameraSystem, *this);
    // Replaces a rectangle given by SetCenterRect. It is read once, so a later change of the
    // provider's rectangle counts from the next enabling.
    if (_cameraBoundaryProvider) _centerRect = _cameraBoundaryProvider->GetChunkRect();
}

void RectBoundCameraBehaviour::Describe(ComponentRecord<RectBoundCameraBehaviour>& record) {
    using Self = RectBoundCameraBehaviour;
    record.Fields<&Self::_range, &Self::_acceleration, &Self::_drag, &Self::_maxModification>();
    record.Injects<&Self::_cameraSystem, &Self::_cameraBoundaryProvider>();
}

namespace {
const RegisterComponent<RectBoundCameraBehaviour> registeredRectBoundCameraBehaviour;
}

}
