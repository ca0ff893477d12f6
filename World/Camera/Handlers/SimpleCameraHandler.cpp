/*
 * Connects one virtual camera to the mixer while its handler has the camera, and moves it when it
 * is a state machine. Enable takes the state and duration that the old handler recommends, and
 * Update then raises the weight. Tweens run inside the machine's identity node, and a counter
 * tells a waiting tween that a newer movement has replaced it.
 */
#include "World/Camera/Handlers/SimpleCameraHandler.h"

#include "Engine/Tasks/Await.h"
#include "World/Camera/Handlers/CameraOwnership.h"
#include "World/Camera/StateMachine/VirtualCameraFSM.h"

namespace Nimb::Game {

namespace {

const BlendEaseMethod easeOutQuad = CameraArmTweenerUtils::ToMethod(CameraBlendingEaseType::EaseOutQuad);

}

SimpleCameraHandler::SimpleCameraHandler(std::string id, std::shared_ptr<IVirtualCamera> virtualCamera,
                                         VirtualCameraMixer& mixer, std::optional<float> defaultBlendDuration,
                                         bool refuseBlend)
    : _id(std::move(id)),
      _link(mixer, std::move(virtualCamera)),
      _defaultBlendDuration(defaultBlendDuration == 0 ? std::nullopt : defaultBlendDuration),
      _refuseBlend(refuseBlend) {}
SimpleCameraHandler::SimpleCameraHandler(std::shared_ptr<IVirtualCamera> virtualCamera, VirtualCameraMixer& mixer,
                                         std::optional<float> defaultBlendDuration, bool refuseBlend)
    : SimpleCameraHandler(CameraOwnership::IssueId(), std::move(virtualCamera), mixer, defaultBlendDuration,
                          refuseBlend) {}

SimpleCameraHandler::~SimpleCameraHandler() {
    if (_link.IsConnected()) _link.Disconnect();
}

VirtualCameraFSM* SimpleCameraHandler::Machine() const { return dynamic_cast<VirtualCameraFSM*>(_link.Camera.get()); }

void SimpleCameraHandler::Enable(const ICameraHandler& oldHandler) {
    _link.Connect();
    std::optional<float> duration = _defaultBlendDuration;
    const auto* provider = dynamic_cast<const IRecommendedCameraStateProvider*>(&oldHandler);
    // The old handler is given this camera's own state and may answer with a changed one.
    // Resetting to it also cancels a tween that is still waiting.
    if (const auto target = provider ? provider->RecommendBlendTarget(GetCameraState()) : std::nullopt) {
        ResetCameraState(target->State);
        // Replaces the default even when it is none: a default of 0.5 with a recommendation
        // without duration gives 0, and so a cut.
        duration = target->Duration;
    }
    // Refusing affects the blend only; a recommended state has been applied by now.
    _blendTimer = _refuseBlend ? BlendTimer() : BlendTimer::CreateActive(duration.value_or(0));
    if (_blendTimer.IsInvalid()) _link.SetWeight(1);
}

void SimpleCameraHandler::OnDisable(ICameraHandler&) {
    if (_link.IsConnected()) _link.Disconnect();
}

void SimpleCameraHandler::Update(float deltaTime) {
    if (!_blendTimer.Running()) return;
    const float progress = _blendTimer.Update(deltaTime);
    // A frame without time has nothing to add.
    if (progress > 0) _link.SetWeight(progress == 1 ? 1 : easeOutQuad(progress));
}

std::optional<BlendTarget> SimpleCameraHandler::RecommendBlendTarget(const CameraState& cameraState) const {
    return RecommendCameraState ? RecommendCameraState(cameraState) : std::nullopt;
}

bool SimpleCameraHandler::Running() const {
    const VirtualCameraFSM* machine = Machine();
    // A blend in another node is not a tween.
    return machine && machine->CurrentNodeId() == CameraFSMNodeId::Identity && machine->IsBlending();
}

void SimpleCameraHandler::ResetCameraState(const CameraState& cameraState) {
    // Raised before the machine is looked at, so a waiting tween finds a different id and ends as
    // cancelled.
    ++_tweenId;
    VirtualCameraFSM* machine = Machine();
    if (!machine) return;
    machine->Reset(CameraFSMNodeId::Identity, cameraState, std::nullopt, easeOutQuad);
    machine->TransitionTo(cameraState, CameraFSMNodeId::Idle);
}

void SimpleCameraHandler::CancelTween(bool resetCameraState) {
    ++_tweenId;
    VirtualCameraFSM* machine = Machine();
    if (resetCameraState && machine) machine->TransitionTo(machine->Get(), CameraFSMNodeId::Idle);
}

Task<> SimpleCameraHandler::TweenAsync(CameraState cameraState, float duration, CameraBlendingEaseType easeType) {
    // If this tween gets 1 and a reset then raises the counter to 2, its next check throws.
    const int id = ++_tweenId;
    // The destination is a place to rest at, so it carries no speed into the idle node.
    cameraState.RootVelocity = {};
    VirtualCameraFSM* machine = Machine();
    if (!machine) co_return;
    machine->Reset(CameraFSMNodeId::Identity, cameraState, duration, CameraArmTweenerUtils::ToMethod(easeType));
    co_await WaitWhile([this, id] {
        if (!IsAlive() || id != _tweenId) throw OperationCancelledException();
        // A lost connection ends the wait too, since the blend might never finish then.
        return Running() && _link.IsConnected();
    });
    if (!IsAlive() || id != _tweenId) throw OperationCancelledException();
    // Sets the end state even if the connection was lost; the caller is told of the cancellation
    // only afterwards.
    machine->TransitionTo(cameraState, CameraFSMNodeId::Idle);
    // Another camera has taken over, and nothing would ever move this one to its end.
    if (!_link.IsConnected()) throw OperationCancelledException();
}

}
