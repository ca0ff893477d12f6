/*
 * Keeps a slider and the height of the camera's elbow in step through a pass added to the camera
 * of the mode. In each update the pass either reads the height into the ratio or, after SetRatio,
 * writes the ratio into the height. Drags and tweens both go through SetRatio, so they reach the
 * camera only with its next update.
 */
#include "Framework/Widgets/Cameras/CameraAltitudeController.h"

#include <algorithm>

#include "Base/Scenes/GroundPoints.h"
#include "Engine/Objects/RectTransform.h"
#include "Engine/Tasks/Await.h"
#include "Engine/Tweens/Tween.h"

namespace Nimb::Framework {

void CameraAltitudeController::OnStart() {
    _postprocess->InsertAdditionalPass(_additionalPass);
    // The handle lets OnDestroy tell whether the mode's object still exists, which the plain
    // pointer can't.
    _follows = _postprocess;
}

void CameraAltitudeController::OnDestroy() {
    if (_follows) _follows->RemoveAdditionalPass(_additionalPass);
}

CameraState CameraAltitudeController::UpdateCamera(CameraState state) {
    // Also keeps the division below from dividing by zero.
    if (MaxHeight <= 0) return state;
    if (_modifyRatio) {
        state.ElbowHeight = _altitudeRatio * MaxHeight;
    } else {
        // With a MaxHeight of 50, an elbow at 20 gives a ratio of 0.4.
        _altitudeRatio = state.ElbowHeight / MaxHeight;
        _slider->SetValueWithoutNotify(_altitudeRatio);
    }
    // A set ratio counts for one update. After that the camera's own height is read again, so a
    // lasting change needs SetRatio before each update.
    _modifyRatio.reset();
    return state;
}

void CameraAltitudeController::SetRatio(float ratio) {
    _altitudeRatio = ratio;
    _modifyRatio = ratio;
    _slider->SetValueWithoutNotify(ratio);
}

void CameraAltitudeController::OnDrag(PointerEventData& data) {
    const Camera* camera = data.PressCamera();
    const float way = camera ? ScreenVectorToWorldVector(*camera, data.Delta).y : data.Delta.y;
    const float height = GetTransform().TransformVector({0, Owner().GetRectTransform().Size().y, 0}).y;
    // A drag over the slider's whole height changes the ratio by _dragRatio. From 0.4, a way of 25
    // on a height of 100 with a _dragRatio of 1 leads to 0.65.
    SetRatio(std::clamp(_altitudeRatio + way * _dragRatio / height, 0.f, 1.f));
}

Task<> CameraAltitudeController::TweenAltitudeAsync(float destElbowHeight, float durationSec, CancellationToken ct) {
    TweenValue<float>([this] { return _altitudeRatio * MaxHeight; },
                      [this](float height) { SetRatio(height / MaxHeight); }, destElbowHeight, durationSec)
        .SetTarget(*this);
    return Delay(durationSec, std::move(ct));
}

Task<> CameraAltitudeController::StartGoAndComeBackAsync(float destElbowHeight, float durationSec,
                                                         float destWaitDuration,
                                                         std::function<void()> destWaitBeforeAction,
                                                         std::function<void()> destWaitAfterAction,
                                                         CancellationToken ct) {
    _isControlling = true;
    // Taken before the first tween, which overwrites the ratio, so that the way back ends where it
    // began.
    const float currentHeight = _altitudeRatio * MaxHeight;
    co_await TweenAltitudeAsync(destElbowHeight, durationSec, ct);
    // The component may be destroyed during a wait or by an action, so this is asked again before
    // its members are touched.
    if (!IsAlive()) co_return;
    if (destWaitBeforeAction) destWaitBeforeAction();
    co_await Delay(destWaitDuration, ct);
    if (!IsAlive()) co_return;
    if (destWaitAfterAction) destWaitAfterAction();
    if (!IsAlive()) co_return;
    co_await TweenAltitudeAsync(currentHeight, durationSec, ct);
    _isControlling = false;
}

void CameraAltitudeController::Describe(ComponentRecord<CameraAltitudeController>& record) {
    using Self = CameraAltitudeController;
    record.Fields<&Self::_slider, &Self::_dragRatio>();
    record.Injects<&Self::_postprocess>();
}

namespace {
const RegisterComponent<CameraAltitudeController> registeredCameraAltitudeController;
}

}
