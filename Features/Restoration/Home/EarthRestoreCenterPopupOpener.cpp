/*
 * Chooses what opens for the home by the state of its level-up work. With no robot at work it is
 * the missions popup. Running work leads to the ticket popup, or is completed on the spot when
 * that costs nothing, and completed work goes straight to the level-up flow.
 */
#include "Features/Restoration/Home/EarthRestoreCenterPopupOpener.h"

#include "Base/Time/ClockUtils.h"
#include "Engine/Injection/Container.h"
#include "Features/Restoration/Home/UIEarthRestoreCenterPopupPresenter.h"
#include "Features/Restoration/Robots/Tickets/CleanRobotTimeTicketServant.h"
#include "Features/Restoration/Robots/Tickets/UITimeTicketPopupOpener.h"
#include "Game/Flows/PopupViews.h"
#include "Game/Openers/Flows.h"
#include "Game/Travel/Focus/SegmentFocusCameraTweener.h"
#include "Model/Records/Village/CleanRobots.h"

namespace Nimb::Game {

Task<> EarthRestoreCenterPopupOpener::OpenAsync(bool focusSegment) {
    // From above all villages, the camera would fly to bare ground.
    if (focusSegment) co_await _home.ReturnAsync();
    // Looked up after the way home, so that the choice rests on the state at arrival.
    const CleanRobotRecord* robot = _cleanRobotRecordSet.TryGetCleanRobotWorkInLevelUp();
    co_await (robot ? OpenWorkAsync(*robot) : OpenMissionsAsync(focusSegment));
}

Task<> EarthRestoreCenterPopupOpener::OpenMissionsAsync(bool focusSegment) {
    if (focusSegment) _segmentFocusCameraTweener.TweenAsync(BuildingKeys::Home, 0.6f);
    auto* popup =
        co_await PopupViews::OpenAsync<UIEarthRestoreCenterPopupPresenter>(_popupOpener, "UIEarthRestoreCenterPopup");
    popup->LoadContents();
}

Task<> EarthRestoreCenterPopupOpener::OpenWorkAsync(const CleanRobotRecord& robot) {
    const UtcTime now = ClockUtils::Now(_clock);
    if (robot.IsWorkCompleted(now)) co_return co_await _levelUpFlow.RunAsync();
    // Copied now, so that the record is not read again after the waits below.
    const CleanRobotGuid id = robot.Id();
    const auto servant = _container.Instantiate<CleanRobotTimeTicketServant>(id);
    // Part of a second is dropped: with 59.9 seconds left, the price is asked for 59.
    const Seconds left = (robot.CompleteTime() - now).FloorToSeconds();
    if (servant->GetTimePriceCalculator().CalculateTimePrice(left) > Crystal()) {
        co_return co_await _timeTicketPopupOpener.OpenForCleanRobot(id);
    }
    co_await servant->CompleteImmediatelyAsync();
    co_await _levelUpFlow.RunAsync();
}

}
