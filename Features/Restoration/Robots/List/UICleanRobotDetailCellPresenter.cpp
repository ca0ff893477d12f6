/*
 * Shows either one robot or the offer of the next one in the same cell. Loading a robot stores its
 * id, picks one of three work states and, for unfinished work, starts a fill and a timer. When the
 * timer ends, it leads back to Show, which sets state, fill and text together.
 */
#include "Features/Restoration/Robots/List/UICleanRobotDetailCellPresenter.h"

#include "Base/Time/ClockUtils.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/Restoration/Robots/CleanRobotUIInfoProvider.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Framework/Widgets/Timers/TimeWidgets.h"
#include "Framework/Widgets/Timers/UIElementTimer.h"
#include "Model/Records/Village/CleanRobots.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UICleanRobotDetailCellPresenter> registeredUICleanRobotDetailCellPresenter;
}

void UICleanRobotDetailCellPresenter::LoadContents(const CleanRobotRecord& robot) {
    _robot = robot.Id();
    _ownController->SetStateWithoutTransition(static_cast<int>(Own::Robot));
    _workIcon->Sprite = _uiInfoProvider->GetIcon(robot);
    // Idle and completed robots return below without starting anything, so what an earlier load
    // started has to end here.
    _elementTimer->Stop();
    _timerFill->Stop();
    if (!robot.IsWork()) return Show(robot, Work::Idle);
    if (robot.IsWorkCompleted(ClockUtils::Now(*_clock))) return Show(robot, Work::Completed);
    Show(robot, Work::Working);
    _timerFill->StartUpdate(robot.UtcFromTo());
    // The record is looked up again by id when the timer ends, as the reference passed in need not
    // last that long.
    _elementTimer->SetTimer(robot.CompleteTime(), {}, [this] { Show((*_robots)[*_robot], Work::Completed); });
}

void UICleanRobotDetailCellPresenter::LoadContents(bool hasCleanRobotKit) {
    // Without an id the cell stands for no robot, and the two handlers that read it must not be
    // called.
    _robot.reset();
    _ownController->SetStateWithoutTransition(static_cast<int>(hasCleanRobotKit ? Own::Unlock : Own::Buy));
}

void UICleanRobotDetailCellPresenter::Show(const CleanRobotRecord& robot, Work work) {
    _workingController->SetStateWithoutTransition(static_cast<int>(work));
    // During work the fill moves by itself through StartUpdate. Otherwise it stays fixed: full at
    // 1 when completed, empty at 0 when idle.
    if (work != Work::Working) _timerFill->ChangeProgress(work == Work::Completed ? 1 : 0);
    _workPlaceText->Text = _uiInfoProvider->GetWorkText(robot, work == Work::Completed);
}

void UICleanRobotDetailCellPresenter::Describe(ComponentRecord<UICleanRobotDetailCellPresenter>& record) {
    using Self = UICleanRobotDetailCellPresenter;
    // The robot id and the click callbacks are not listed, since LoadContents and Init set them.
    record.Fields<&Self::_workPlaceText, &Self::_workIcon, &Self::_elementTimer, &Self::_timerFill,
                  &Self::_ownController, &Self::_workingController>();
    record.Operations<&Self::HandleOnClickMoveWorkPlace, &Self::HandleOnClickUseTimeTicket, &Self::HandleOnClickBuy,
                      &Self::HandleOnClickUnlock>();
    record.Injects<&Self::_uiInfoProvider, &Self::_robots, &Self::_clock>();
}

}
