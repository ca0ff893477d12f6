/*
 * Shows the picture of another camera by way of a capture pass wrapped in a virtual camera. Start
 * creates that camera and connects it to the mixer, Update raises its weight, and OnDisable
 * disconnects it. Once the target camera is gone, the pass is swapped for the identity pass, so
 * that nothing is captured from it any more.
 */
#include "World/Camera/Handlers/ImitateCameraHandler.h"

#include "Engine/Rendering/Camera.h"
#include "World/Camera/Mixing/GlobalCameraGraph.h"

namespace Nimb::Game {

ImitateCameraHandler::ImitateCameraHandler(GlobalCameraGraph& cameraGraph, const Engine::Camera& targetCamera,
                                           std::optional<float> blendDuration,
                                           std::shared_ptr<ICameraCapturePass> capturePass)
    : _targetCamera(targetCamera),
      _blendDuration(blendDuration),
      _capturePass(std::move(capturePass)),
      _link(cameraGraph.Mixer, nullptr) {}

ImitateCameraHandler::~ImitateCameraHandler() {
    if (_link.IsConnected()) _link.Disconnect();
}

const std::string& ImitateCameraHandler::Id() const {
    static const std::string id = "ImitateCameraHandler";
    return id;
}

void ImitateCameraHandler::Start(ICameraHandler&) {
    // Made anew at each start, so the first state is what the target shows at that moment.
    _link.Camera = std::make_shared<VirtualCamera>(_capturePass->CaptureState(), _capturePass);
    Connect();
}

void ImitateCameraHandler::Connect() {
    _blendTimer = BlendTimer::CreateActive(_blendDuration.value_or(0));
    _blendDuration ? _link.Connect() : _link.ConnectWithWeight1();
    // Without a running blend no update would raise the weight, so it is set in full here.
    if (_blendTimer.IsInvalid()) _link.SetWeight(1);
}

void ImitateCameraHandler::OnDisable(ICameraHandler&) {
    if (!_link.IsConnected()) return;
    // What it imitates may be gone already; then its last picture stays.
    if (!_targetCamera) std::static_pointer_cast<VirtualCamera>(_link.Camera)->Pass = IdentityPass::Instance;
    _link.Disconnect();
}

void ImitateCameraHandler::Update(float deltaTime) {
    if (!_targetCamera) std::static_pointer_cast<VirtualCamera>(_link.Camera)->Pass = IdentityPass::Instance;
    if (_blendTimer.IsInvalid()) return;
    const float progress = _blendTimer.Update(deltaTime);
    // Eases out: half the time gives 0.5 * 1.5 = 0.75 of the weight, and the end gives exactly 1.
    if (progress > 0) _link.SetWeight(progress * (2 - progress));
}

}
