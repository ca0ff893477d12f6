/*
 * Follows a cleaning robot with the camera and then leaves the popup. RunAsync blocks input and
 * races WatchAsync against a time limit, so the popup ends even if no robot turns up. WatchAsync
 * waits for the robot's record, focuses on its work place and waits until its completion time has
 * passed.
 */
#include "Features/Onboarding/Views/FocusCleanSiteEventPresenter.h"

#include "Base/Geometry/CoordTranslator.h"
#include "Base/Time/ClockUtils.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/Await.h"
#include "Features/Onboarding/Views/FocusCamera.h"
#include "Features/Restoration/Robots/CleanRobotUIInfoProvider.h"
#include "Framework/Screens/Popups/PopupExits.h"
#include "Framework/System/Gates/InputIgnoreFlag.h"
#include "Model/Records/Village/CleanRobots.h"
#include "Model/Records/Village/VillageRecords.h"

namespace Nimb::Game {

Task<> FocusCleanSiteEventPresenter::RunAsync(CancellationToken token) {
    const Framework::InputIgnoreFlagScope watching(*_inputIgnoreFlag, *this);
    // By a clock that is set back, it may clean for hours.
    constexpr double patience = 30;
    co_await WhenAny({WatchAsync(token), Delay(patience, DelayClock::RealTime, token)});
    _popupExit->ExitAsync();
}

Task<> FocusCleanSiteEventPresenter::WatchAsync(CancellationToken token) {
    // The record may not exist yet when the popup opens, so it is looked up again at each check.
    co_await WaitWhile([this] { return !Robot(); }, token);
    // A local on purpose: the camera is held until this coroutine ends.
    const FocusCamera focus(*_camera, *_cameraConfigs, PlaceOf(*Robot()));
    // Copied once, because the record may be gone by the time the clock passes it.
    const UtcTime end = Robot()->CompleteTime();
    co_await WaitWhile([this, end] { return ClockUtils::Now(*_clock) <= end; }, token);
}

const Model::CleanRobotRecord* FocusCleanSiteEventPresenter::Robot() const {
    return _robots->FirstOrDefault(Model::WorkStateType::SiteClean);
}

XZ FocusCleanSiteEventPresenter::PlaceOf(const Model::CleanRobotRecord& robot) const {
    // The work centre is relative to the village, so the village's lower corner is added before
    // the change to floating coordinates and units.
    const GMeter2 place = _village->ChunkMin().ToMeter() + _works->GetWorkCenterInCell(robot).ToScalar();
    return XZ(_coords->ToFloating(place).ToUnit2F());
}

void FocusCleanSiteEventPresenter::Describe(ComponentRecord<FocusCleanSiteEventPresenter>& record) {
    using Self = FocusCleanSiteEventPresenter;
    record.Injects<&Self::_robots, &Self::_works, &Self::_village, &Self::_coords, &Self::_camera,
                   &Self::_cameraConfigs, &Self::_clock, &Self::_inputIgnoreFlag, &Self::_popupExit>();
}

namespace {
const RegisterComponent<FocusCleanSiteEventPresenter> registeredFocusCleanSiteEventPresenter;
}

}
