/*
 * Holds a virtual camera at a given state and blends it into the mixer. Start and Restore both
 * connect it through BlendIn, after which Update moves the weight along the easing curve until the
 * timer ends. It stays connected when another handler comes on top and leaves the mixer only when
 * released or destroyed. A tween does not move the camera gradually: it sets the new state and
 * blends that in over the old picture.
 */
#include "World/Camera/Handlers/PreserveCameraHandler.h"

#include "Engine/Core/Log.h"
#include "Engine/Tasks/Await.h"
#include "World/Camera/Handlers/CameraOwnership.h"

namespace Nimb::Game {

PreserveCameraHandler::PreserveCameraHandler(std::shared_ptr<VirtualCamera> camera, VirtualCameraMixer& mixer,
                                             std::optional<float> blendDuration, CameraStateFlag preserveCameraState)
    : _camera(std::move(camera)),
      _preserveCameraState(preserveCameraState),
      _link(mixer, _camera),
      _blendTimer(BlendTimer::CreateActive(blendDuration.value_or(0))),
      _blendEaseMethod(CameraArmTweenerUtils::ToMethod(CameraBlendingEaseType::EaseOutQuad)),
      _id(CameraOwnership::IssueId()) {}
PreserveCameraHandler::PreserveCameraHandler(const CameraState& cameraState, VirtualCameraMixer& mixer,
                                             float blendDuration, CameraStateFlag preserveCameraState)
    : PreserveCameraHandler(std::make_shared<VirtualCamera>(cameraState), mixer, blendDuration, preserveCameraState) {}
PreserveCameraHandler::~PreserveCameraHandler() {
    if (_link.IsConnected()) _link.Disconnect();
}

void PreserveCameraHandler::BlendIn() {
    // Weights only rise, so it leaves its last picture behind and comes in anew.
    if (_link.IsConnected()) _link.Disconnect();
    _link.Connect();
    if (_blendTimer.IsInvalid()) _link.SetWeight(1);
}

void PreserveCameraHandler::Start(ICameraHandler&) { BlendIn(); }
void PreserveCameraHandler::Restore(ICameraHandler&) {
    // Comes before BlendIn, which looks at the timer to decide whether the weight goes to 1 at
    // once.
    _blendTimer.TryRestart();
    BlendIn();
}
void PreserveCameraHandler::OnDestroy(ICameraHandler*) {
    if (_link.IsConnected()) _link.Disconnect();
}

void PreserveCameraHandler::Update(float deltaTime) {
    _camera->Update(deltaTime);
    if (!_blendTimer.Running()) return;
    const float progress = _blendTimer.Update(deltaTime);
    if (progress > 0) _link.SetWeight(_blendEaseMethod(progress));
}

std::optional<BlendTarget> PreserveCameraHandler::RecommendBlendTarget(const CameraState& cameraState) const {
    CameraState target = cameraState;
    // Starts from the successor's own state and overwrites only the parts chosen by the flag, so
    // the rest stays as the successor wants it.
    CameraStateUtils::CopyTo(_camera->State, _preserveCameraState, target);
    return BlendTarget{target, _blendTimer.IsValid() ? std::optional(_blendTimer.Duration) : std::nullopt};
}

void PreserveCameraHandler::ResetCameraState(const CameraState& cameraState) {
    _camera->State = cameraState;
    _link.SetWeight(1);
    // Otherwise the next update would set the weight back to a point on the old curve.
    _blendTimer.Stop();
}

// The picture stays as it is.
void PreserveCameraHandler::CancelTween(bool) { _blendTimer.Stop(); }

Task<> PreserveCameraHandler::TweenAsync(CameraState cameraState, float duration, CameraBlendingEaseType easeType) {
    // BlendIn disconnects as well, but that would be after the state has changed. Doing it first
    // leaves the old place behind as the picture to blend from.
    if (_link.IsConnected()) _link.Disconnect();
    _camera->State = cameraState;
    _blendTimer = BlendTimer::CreateActive(duration);
    _blendEaseMethod = CameraArmTweenerUtils::ToMethod(easeType);
    BlendIn();
    co_await WaitWhile([this] {
        if (!IsAlive() || !_link.IsConnected()) {
            Log::Error("[PreserveCameraHandler] Mixer와의 연결이 끊어졌습니다.");
            _blendTimer = {};
            return false;
        }
        // The wait only watches; the timer moves on in Update, and so only while this handler has
        // the camera.
        return _blendTimer.Running();
    });
}

}
