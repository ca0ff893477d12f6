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
    co_await WaitWhile([this] { return !Robot(); }, token);
    const FocusCamera focus(*_camera, *_cameraConfigs, PlaceOf(*Robot()));
    // By a clock that has been set back, it may clean for hours.
    const UtcTime end = std::min(Robot()->CompleteTime(), ClockUtils::Now(*_clock) + Base::Seconds(30));
    co_await WaitWhile([this, end] { return ClockUtils::Now(*_clock) <= end; }, token);
    _popupExit->ExitAsync();
}

const Model::CleanRobotRecord* FocusCleanSiteEventPresenter::Robot() const {
    return _robots->FirstOrDefault(Model::WorkStateType::SiteClean);
}

XZ FocusCleanSiteEventPresenter::PlaceOf(const Model::CleanRobotRecord& robot) const {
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
