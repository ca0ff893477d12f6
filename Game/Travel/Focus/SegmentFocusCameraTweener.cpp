/*
 * Flies the camera to the middle of a building and hands back that point when the time is up. The
 * overloads look up a record, the record gives the target, and MoveAsync does the flight with a
 * handler of its own, which gets the camera, holds it for the duration and lets go a frame later.
 */
#include "Game/Travel/Focus/SegmentFocusCameraTweener.h"

#include "Base/Types/KeySets.h"
#include "Data/Tables/Cameras/CameraConfigTable.h"
#include "Engine/Tasks/Await.h"
#include "Model/Records/Buildings/SegmentRecordSet.h"
#include "World/Camera/Arm/CameraArm.h"
#include "World/Camera/Arm/CameraChange.h"
#include "World/Camera/Handlers/PreserveCameraHandler.h"
#include "World/Camera/Mixing/CameraSystem.h"
#include "World/Camera/Passes/CameraPasses.h"

namespace Nimb::Game {

namespace {

// One frame later, so that the next handler takes over the whole picture.
Task<> ReleaseSoonAsync(Handle<CameraSystem> system, std::shared_ptr<PreserveCameraHandler> handler) {
    co_await NextFrame();
    // The camera system may have gone during that frame, so the handle is tested first; the shared
    // pointer has kept the handler alive until here.
    if (system) system->Ownership.Release(*handler);
}

}

// Not a coroutine, so a missing building throws at the call itself and not when the task is
// awaited.
Task<FMeter2> SegmentFocusCameraTweener::TweenAsync(SegmentGuid segment, float duration) {
    return TweenAsync(_segments[segment], duration);
}

Task<FMeter2> SegmentFocusCameraTweener::TweenAsync(BuildingKey building, float duration) {
    return TweenAsync(_segments.First(building), duration);
}

Task<FMeter2> SegmentFocusCameraTweener::TweenSignatureBuildingAsync(float duration) {
    const auto signature = _segments.Signature();
    if (!signature) throw KeyNotFoundException("The village has no signature building.");
    return TweenAsync(*signature, duration);
}

Task<FMeter2> SegmentFocusCameraTweener::TweenAsync(const SegmentRecord& segment, float duration) {
    return MoveAsync(_coords.ToFloating(segment.AABB.Center()), duration);
}

Task<FMeter2> SegmentFocusCameraTweener::MoveAsync(FMeter2 target, float duration) {
    CameraState state = _cameraSystem.CameraArm->CaptureState();
    state.RootPosition = target;
    // The captured state may still carry movement, which must not go on at the target.
    state.RootVelocity = {};
    CameraStateUtils::ApplyInitialCameraState(_cameraConfigs[CameraConfigKeys::MyVillage], state);
    const std::shared_ptr<PreserveCameraHandler> handler =
        MakeOwned<PreserveCameraHandler>(state, _cameraSystem.Mixer(), duration, CameraStateFlag::All);
    _cameraSystem.Ownership.GiveTo(*handler);
    const Handle<CameraSystem> system = _cameraSystem;
    co_await Delay(duration);
    // Not awaited, so the caller can go on and place its next handler before this one lets go.
    // After the delay only locals are used, no members.
    ReleaseSoonAsync(system, handler);
    co_return target;
}

}
