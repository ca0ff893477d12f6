/*
 * Turns a followed world point into a viewport point in each late update, moves the mark to the
 * matching place in the allowed area, and tells listeners about visibility and the arrow's angle.
 * Subclasses supply the point and say when there is none. Their Init stores the target and calls
 * OnInit, which places the mark without waiting for the next frame. The area is worked out once
 * and kept, so later changes to the size of the bounds or the mark have no effect.
 */
#include "Game/Hud/Following/FollowWithinScreen.h"

#include <algorithm>

#include "Base/Interface/RectTransformUtils.h"
#include "Engine/Tasks/FrameTime.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UIElementFollowTargetWithinScreen> registeredUIElementFollowTargetWithinScreen;
const RegisterComponent<UIElementFollowSphericalGeoMeter2WithinScreen>
    registeredUIElementFollowSphericalGeoMeter2WithinScreen;
}

// The whole mark is to stay within the area.
void UIElementFollowWithinScreenBase::Initialize() {
    // The mark is placed by its middle, so the bounds shrink by its size. Bounds 100 wide around x
    // = 50 and a mark 20 wide leave 80, and the middle may go from 10 to 90.
    const Vector2 middle = RectTransformUtils::GetCenterWorldPosition(*_constraintBounds);
    const Vector2 size =
        RectTransformUtils::GetWorldSize(*_constraintBounds) - RectTransformUtils::GetWorldSize(*_uiSize);
    _finalBound = ScreenArea{{middle.x - size.x / 2, middle.y - size.y / 2, size.x, size.y}};
}

void UIElementFollowWithinScreenBase::OnStart() {
    // A target may have been set before the start; whichever comes first works out the area.
    if (!_finalBound) Initialize();
}

void UIElementFollowWithinScreenBase::OnInit() {
    if (!_finalBound) Initialize();
    // Comes before the event, so that the event tells of the new target. If visibility changed,
    // listeners hear the same value twice.
    OnLateUpdate();
    OnChangeInScreen.Invoke(_isInScreen);
}

void UIElementFollowWithinScreenBase::OnLateUpdate() {
    if (!_finalBound || !_camera || IsUpdateDisable()) return;
    const Vector3 viewportPoint = _camera->WorldToViewportPoint(GetTargetPosition());
    const bool isInScreen = ScreenArea::IsInScreen(viewportPoint);
    // The exchange stores the new state and returns the old one, so listeners are called just when
    // it changes.
    if (std::exchange(_isInScreen, isInScreen) != isInScreen) OnChangeInScreen.Invoke(isInScreen);
    if (isInScreen && !UseInScreenUpdate) return;
    const ScreenArea::Place place = _finalBound->PlaceFor(viewportPoint);
    MoveTo(place.Position);
    // A vector of almost no length has no useful direction, so the fixed angle is sent instead.
    // This also covers a point behind the camera whose mirrored place falls within the area.
    const bool isBeyond = place.Overshoot.Length() >= 1e-5f;
    OnUpdateArrow.Invoke(isBeyond ? ScreenArea::ArrowAngle(place.Overshoot) : _innerAngleZ);
}

void UIElementFollowWithinScreenBase::MoveTo(Vector2 place) {
    Vector3 position = GetTransform().Position();
    // Covers a share of the remaining way, so the mark slows down as it arrives. At speed 10 a
    // frame of 0.02 s covers a fifth; one of 0.2 s would give 2, and the clamp keeps the mark from
    // shooting past.
    const float part = UseInterpolation ? std::clamp(Time::Delta() * _interpolationSpeed, 0.0f, 1.0f) : 1;
    position.x += (place.x - position.x) * part;
    position.y += (place.y - position.y) * part;
    GetTransform().SetPosition(position);
}

void UIElementFollowWithinScreenBase::Describe(ComponentRecord<UIElementFollowWithinScreenBase>& record) {
    using Self = UIElementFollowWithinScreenBase;
    record.Fields<&Self::OnChangeInScreen, &Self::OnUpdateArrow, &Self::UseInScreenUpdate, &Self::UseInterpolation,
                  &Self::_uiSize, &Self::_interpolationSpeed, &Self::_innerAngleZ, &Self::_constraintBounds,
                  &Self::_camera>();
}

void UIElementFollowTargetWithinScreen::Init(Transform& target) {
    _followTarget = target;
    OnInit();
}
void UIElementFollowTargetWithinScreen::Describe(ComponentRecord<UIElementFollowTargetWithinScreen>& record) {
    record.Extends<UIElementFollowWithinScreenBase>();
    record.Fields<&UIElementFollowTargetWithinScreen::_followTarget>();
}

void UIElementFollowSphericalGeoMeter2WithinScreen::Init(std::optional<GMeter2> geoMeter2Target) {
    _worldPositionToFollow = geoMeter2Target;
    OnInit();
}
Vector3 UIElementFollowSphericalGeoMeter2WithinScreen::GetTargetPosition() const {
    // The place and the injected objects are used unchecked. OnLateUpdate asks IsUpdateDisable
    // first, which holds it back while one of them is missing.
    const Vector2 place = _coordTranslator->ToFloating(*_worldPositionToFollow).ToUnit2F();
    return SphericalHelper::WorldToSpherical(Vector3(place.x, 0, place.y), _sphericalDistortion->Properties());
}
void UIElementFollowSphericalGeoMeter2WithinScreen::Describe(
    ComponentRecord<UIElementFollowSphericalGeoMeter2WithinScreen>& record) {
    using Self = UIElementFollowSphericalGeoMeter2WithinScreen;
    record.Extends<UIElementFollowWithinScreenBase>();
    record.Injects<&Self::_coordTranslator, &Self::_sphericalDistortion>();
}

}
