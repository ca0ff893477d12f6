/*
 * Points the camera at the site a robot is cleaning, holds it there until the work is due to end,
 * and then closes the popup. RunAsync waits for a robot, computes one fixed view with LookAt, and
 * takes over the camera with a handler for that view. Input is ignored for the whole run, and
 * scope objects give back both input and camera when the coroutine ends.
 */
#include "Features/Onboarding/Events/FocusCleanSiteEventPresenter.h"

#include "Base/Geometry/CoordTranslator.h"
#include "Base/Time/ClockUtils.h"
#include "Base/Types/KeySets.h"
#include "Data/Tables/Cameras/CameraConfigTable.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/Await.h"
#include "Features/Restoration/Robots/CleanRobotUIInfoProvider.h"
#include "Framework/Screens/Popups/PopupExits.h"
#include "Framework/System/Gates/InputIgnoreFlag.h"
#include "Model/Records/Village/CleanRobots.h"
#include "Model/Records/Village/VillageRecords.h"
#include "World/Camera/Arm/CameraArm.h"
#include "World/Camera/Handlers/SimpleCameraHandler.h"
#include "World/Camera/Mixing/CameraSystem.h"
#include "World/Camera/Mixing/VirtualCamera.h"
#include "World/Camera/Passes/CameraPasses.h"

namespace Nimb::Game {

namespace {
constexpr float timeToFocus = 0.6f;
}

Task<> FocusCleanSiteEventPresenter::RunAsync(CancellationToken token) {
    const Framework::InputIgnoreFlagScope watching(*_inputIgnoreFlag, *this);
    // The robot's record may not be there yet at the start, so everything that dereferences it
    // comes after this wait.
    co_await WaitWhile([this] { return !Robot(); }, token);
    const CameraState view = LookAt(*Robot());
    const auto handler =
        MakeOwned<SimpleCameraHandler>(std::make_shared<VirtualCamera>(view), _camera->Mixer(), timeToFocus, false);
    // Captures the view by value and ignores the current state, so the same target is recommended
    // each time.
    handler->RecommendCameraState = [view](const CameraState&) { return BlendTarget{view, timeToFocus}; };
    // Declared after the handler, so the ownership is given back before the handler is destroyed.
    const CameraOwnershipAcquireScope given(_camera->Ownership, *handler);
    // Read once, so the wait below no longer needs the record, which may be gone by then.
    const UtcTime end = Robot()->CompleteTime();
    // Goes on waiting at the exact end time too, and stops only when the clock is past it.
    co_await WaitWhile([this, end] { return ClockUtils::Now(*_clock) <= end; }, token);
    _popupExit->ExitAsync();
}

// Null as long as no robot has the SiteClean state.
const Model::CleanRobotRecord* FocusCleanSiteEventPresenter::Robot() const {
    return _robots->FirstOrDefault(Model::WorkStateType::SiteClean);
}

CameraState FocusCleanSiteEventPresenter::LookAt(const Model::CleanRobotRecord& robot) const {
    // The corner of the village chunk and the centre of the work are added in metres, before the
    // sum is translated to floating coordinates.
    const GMeter2 place = _village->ChunkMin().ToMeter() + _works->GetWorkCenterInCell(robot).ToScalar();
    // Starts from the present camera state and moves just its root to the site; the FocusDetail
    // configuration is then applied on top.
    CameraState state =
        _camera->CameraArm->CaptureState().MutateRootPosition(XZ(_coords->ToFloating(place).ToUnit2F()));
    CameraStateUtils::ApplyInitialCameraState((*_cameraConfigs)[CameraConfigKeys::FocusDetail], state);
    return state;
}

void FocusCleanSiteEventPresenter::Describe(ComponentRecord<FocusCleanSiteEventPresenter>& record) {
    using Self = FocusCleanSiteEventPresenter;
    record.Inject(&Self::_robots);
    record.Inject(&Self::_works);
    record.Inject(&Self::_village);
    record.Inject(&Self::_coords);
    record.Inject(&Self::_camera);
    record.Inject(&Self::_cameraConfigs);
    record.Inject(&Self::_clock);
    record.Inject(&Self::_inputIgnoreFlag);
    record.Inject(&Self::_popupExit);
}

namespace {
const RegisterComponent<FocusCleanSiteEventPresenter> registeredFocusCleanSiteEventPresenter;
}

}
