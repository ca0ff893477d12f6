/*
 * Answers the checks that need the ground, the gestures or the mouse, and wires up the triggers a
 * scene shares. They read live input and keep nothing from one check to the next, so the same
 * trigger can serve many nodes.
 */
#include "World/Camera/StateMachine/Triggers.h"

#include "Engine/Input/RightMouseButton.h"
#include "World/Camera/Input/GestureHandler.h"

namespace Nimb::Game {

bool RootPositionOutOfDistanceTrigger::Check(const CameraState& state) const {
    return (state.RootPosition - _pivotXZ).SqrMagnitude() > _distanceThresholdSqr;
}

// The bounds are half open. With a width of 100 from 0 and one chunk of 12 metres to spare, X may
// run from -12 up to, but not including, 112.
bool RootPositionOutOfRectTrigger::Check(const CameraState& state) const {
    const Rect rect = _boundRect->Get();
    const auto afford = static_cast<float>(_affordSize.GetValue());
    const XZ place = state.RootPosition - XZ(rect.x - afford, rect.y - afford);
    return place.X < 0 || place.Z < 0 || place.X >= rect.width + 2 * afford || place.Z >= rect.height + 2 * afford;
}

bool GestureOnTrigger::Check(const CameraState&) const { return GestureUtils::IsGestureOn(_gesture.State()); }

bool MouseRightClickOnTrigger::Check(const CameraState&) const { return RightMouseButton::WentDown(); }
bool MouseRightClickOffTrigger::Check(const CameraState&) const { return !RightMouseButton::IsHeld(); }

// Members are built in the order of their declaration, so GestureTwoPointOn has to stand before
// GestureTwoPointOff, which negates it.
TriggerCollection::TriggerCollection(const GestureHandler& gestureHandler)
    : FrameEnd(std::make_shared<FrameEndTrigger>()),
      GesturePanOn(std::make_shared<GestureOnTrigger>(*gestureHandler.PanGesture)),
      GesturePanOff(std::make_shared<GestureOffTrigger>(*gestureHandler.PanGesture)),
      GestureTwoPointOn(std::make_shared<OrTrigger>(std::make_shared<GestureOnTrigger>(*gestureHandler.RotateGesture),
                                                    std::make_shared<GestureOnTrigger>(*gestureHandler.PinchGesture))),
      GestureTwoPointOff(std::make_shared<NegateTrigger>(GestureTwoPointOn)),
      MouseRightClickOn(std::make_shared<MouseRightClickOnTrigger>()),
      MouseRightClickOff(std::make_shared<MouseRightClickOffTrigger>()) {}

}
