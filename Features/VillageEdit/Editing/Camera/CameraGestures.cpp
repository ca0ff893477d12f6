/*
 * Ties two small components to the camera's gestures. One turns the camera's distance into a
 * slider value, worked out anew on each pinch event, against a range that an override may replace
 * at any time. The other polls for a pan on each update and stops the camera's tween if one is
 * running.
 */
#include "Features/VillageEdit/Editing/Camera/CameraGestures.h"

#include <algorithm>

#include "Engine/Interface/Slider.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Records/ValueForms.h"
#include "World/Camera/Arm/CameraArm.h"
#include "World/Camera/Arm/CameraDistanceRangeOverride.h"
#include "World/Camera/Input/GestureFrameBuffer.h"
#include "World/Camera/Input/GestureHandler.h"
#include "World/Camera/Tweens/CameraArmTweens.h"

namespace Nimb::Game {

void UICameraZoomSliderPresenter::OnStart() {
    // Runs once for the override already in force and again on each change. The slider itself
    // waits for the next pinch.
    const auto setRange = [this](const std::optional<Vector2>& range) {
        _distanceRange = range.value_or(_defaultDistanceRange);
    };
    setRange(_rangeOverride->Peek());
    _subscriptions += _rangeOverride->OnOverrideChanged.Subscribe(setRange);
    _subscriptions += _gestures->PinchGesture->Transformed.Subscribe([this] { Refresh(); });
}

void UICameraZoomSliderPresenter::Refresh() {
    const auto [min, max] = _distanceRange;
    // Near is full: with 80 to 1000, a distance of 310 gives a share of 0.25 and a slider at 0.75.
    // At 1000 it stops at 1/16. An empty range counts as nearest, which avoids dividing by zero.
    const float share = min == max ? 0 : std::clamp((_cameraArm->CameraDistance() - min) / (max - min), 0.0f, 1.0f);
    // A little of it always shows.
    _slider->SetValue(std::max(1 - share, 1.0f / 16));
}

void UICameraZoomSliderPresenter::Describe(ComponentRecord<UICameraZoomSliderPresenter>& record) {
    using Self = UICameraZoomSliderPresenter;
    record.Fields<&Self::_slider, &Self::_defaultDistanceRange>();
    record.Injects<&Self::_cameraArm, &Self::_gestures, &Self::_rangeOverride>();
}

void CancelCameraTweenOnDragDetected::OnUpdate() {
    if (!_gestures->LastPan) return;
    ICameraArmTweener& camera = _cameras->Get();
    if (camera.Running()) camera.CancelTween(true);
}

void CancelCameraTweenOnDragDetected::Describe(ComponentRecord<CancelCameraTweenOnDragDetected>& record) {
    using Self = CancelCameraTweenOnDragDetected;
    record.Injects<&Self::_gestures, &Self::_cameras>();
}

namespace {
const RegisterComponent<UICameraZoomSliderPresenter> registeredUICameraZoomSliderPresenter;
const RegisterComponent<CancelCameraTweenOnDragDetected> registeredCancelCameraTweenOnDragDetected;
}

}
