/*
 * Works out how the camera would stand over the signature building and either moves it there or,
 * when it already does, plays an animation on the button. HandleOnClick compares the two views
 * with IsSameView and leaves the move to TweenAsync, which also announces it on the event bus.
 */
#include "Game/Hud/TabBar/UICameraResetButton.h"

#include <cmath>

#include "Engine/Animation/Animator.h"
#include "Engine/Injection/Container.h"
#include "Engine/Tasks/Await.h"
#include "Engine/Tasks/IfAlive.h"
#include "Game/Modes/RoamingModeCameraHandlerProvider.h"
#include "Model/Events/GameEventBus.h"
#include "Model/Records/Buildings/SegmentRecordSet.h"
#include "World/Camera/Passes/CameraPasses.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UICameraResetButton> registeredUICameraResetButton;
}

// The spin is read back from the rig, which tells 330 for -30.
bool IsSameView(const CameraState& a, const CameraState& b) {
    constexpr float near = 0.1f, nearOnGround = 0.001f;
    // Taking the remainder brings the difference of the spins to between -180 and 180. For 359.95
    // and 0 it gives -0.05, which is near, where a plain subtraction would give 359.95.
    return std::abs(a.RootPosition.X - b.RootPosition.X) < nearOnGround &&
           std::abs(a.RootPosition.Z - b.RootPosition.Z) < nearOnGround &&
           std::abs(a.CameraDistance - b.CameraDistance) < near &&
           std::abs(std::remainder(a.RootSpin - b.RootSpin, 360.0f)) < near;
}

void UICameraResetButton::HandleOnClick() {
    const auto signature = _segmentRecordSet ? _segmentRecordSet->Signature() : nullptr;
    const auto* cameras = _container ? _container->TryResolve<RoamingModeCameraHandlerProvider>() : nullptr;
    if (!cameras || !signature) return;
    const CameraState current = cameras->CameraState();
    // Starts from the current view, so whatever the next two steps leave alone stays as the player
    // has it.
    CameraState home = current;
    home.RootPosition = XZ(cameras->Translate(signature->Center()).ToUnit2F());
    CameraStateUtils::ApplyInitialCameraState(cameras->CameraConfig, home);
    if (!IsSameView(current, home)) {
        // The task is not awaited, so the click returns while the camera still moves.
        TweenAsync(*cameras, home);
    } else if (_animator) {
        _animator->SetTrigger("Alert");
    }
}

Task<> UICameraResetButton::TweenAsync(const RoamingModeCameraHandlerProvider& cameras, CameraState newCameraState) {
    // Not awaited, so the delay runs beside the tween: with 0.6 and 0.4 the event comes when a
    // third of the way is left. The reference to the cameras is not used after this.
    cameras.TweenAsync(newCameraState, _tweenDuration);
    co_await IfAlive(*this, Delay(_afterGoHomeDelay));
    if (_gameEventBus) _gameEventBus->AfterGoToSignatureBuilding();
}

void UICameraResetButton::Describe(ComponentRecord<UICameraResetButton>& record) {
    using Self = UICameraResetButton;
    record.Fields<&Self::_animator, &Self::_tweenDuration, &Self::_afterGoHomeDelay>();
    record.Operations<&Self::HandleOnClick>();
    record.Injects<&Self::_gameEventBus, &Self::_container, &Self::_segmentRecordSet>();
}

}
