#include "Features/VillageEdit/Editing/Camera/CameraGestures.h"

#include <algorithm>

#include "Base/Interface/InterfaceTweens.h"
#include "Engine/Interface/CanvasGroup.h"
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
    _canvasGroup->Alpha = 0;
    const auto setRange = [this](const std::optional<Vector2>& range) {
        _distanceRange = range.value_or(_defaultDistanceRange);
    };
    setRange(_rangeOverride->Peek());
    _subscriptions += _rangeOverride->OnOverrideChanged.Subscribe(setRange);
    PinchGesture& pinch = *_gestures->PinchGesture;
    _subscriptions += pinch.TransformStarted.Subscribe([this] { Appear(); });
    _subscriptions += pinch.Transformed.Subscribe([this] { Refresh(); });
    _subscriptions += pinch.TransformCompleted.Subscribe([this] { Disappear(); });
    _subscriptions += pinch.Cancelled.Subscribe([this] { Disappear(); });
}

void UICameraZoomSliderPresenter::Appear() {
    _fade.Kill();
    _canvasGroup->Alpha = 1;
}

void UICameraZoomSliderPresenter::Disappear() {
    _fade.Kill();
    _fade = DOFadeOut(*_canvasGroup, 1);
}

void UICameraZoomSliderPresenter::Refresh() {
    const auto [min, max] = _distanceRange;
    const float share = min == max ? 0 : std::clamp((_cameraArm->CameraDistance() - min) / (max - min), 0.0f, 1.0f);
    // A little of it always shows.
    _slider->SetValue(std::max(1 - share, 1.0f / 16));
}

void UICameraZoomSliderPresenter::Describe(ComponentRecord<UICameraZoomSliderPresenter>& record) {
    using Self = UICameraZoomSliderPresenter;
    record.Field<&Self::_slider>();
    record.Field<&Self::_canvasGroup>();
    record.Field<&Self::_defaultDistanceRange>();
    record.Inject(&Self::_cameraArm);
    record.Inject(&Self::_gestures);
    record.Inject(&Self::_rangeOverride);
}

void CancelCameraTweenOnDragDetected::OnUpdate() {
    if (!_gestures->LastPan) return;
    ICameraArmTweener& camera = _cameras->Get();
    if (camera.Running()) camera.CancelTween(true);
}

void CancelCameraTweenOnDragDetected::Describe(ComponentRecord<CancelCameraTweenOnDragDetected>& record) {
    record.Inject(&CancelCameraTweenOnDragDetected::_gestures);
    record.Inject(&CancelCameraTweenOnDragDetected::_cameras);
}

namespace {
const RegisterComponent<UICameraZoomSliderPresenter> registeredUICameraZoomSliderPresenter;
const RegisterComponent<CancelCameraTweenOnDragDetected> registeredCancelCameraTweenOnDragDetected;
}

}
