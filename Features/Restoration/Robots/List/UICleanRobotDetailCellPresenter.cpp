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
    _elementTimer->Stop();
    _timerFill->Stop();
    if (!robot.IsWork()) return Show(robot, Work::Idle);
    if (robot.IsWorkCompleted(ClockUtils::Now(*_clock))) return Show(robot, Work::Completed);
    Show(robot, Work::Working);
    _timerFill->StartUpdate(robot.UtcFromTo());
    _elementTimer->SetTimer(robot.CompleteTime(), {}, [this] { Show((*_robots)[*_robot], Work::Completed); });
}

void UICleanRobotDetailCellPresenter::LoadContents(bool hasCleanRobotKit) {
    _robot.reset();
    _ownController->SetStateWithoutTransition(static_cast<int>(hasCleanRobotKit ? Own::Unlock : Own::Buy));
}

void UICleanRobotDetailCellPresenter::Show(const CleanRobotRecord& robot, Work work) {
    _workingController->SetStateWithoutTransition(static_cast<int>(work));
    if (work != Work::Working) _timerFill->ChangeProgress(work == Work::Completed ? 1 : 0);
    _workPlaceText->Text = _uiInfoProvider->GetWorkText(robot, work == Work::Completed);
}

void UICleanRobotDetailCellPresenter::Describe(ComponentRecord<UICleanRobotDetailCellPresenter>& record) {
    using Self = UICleanRobotDetailCellPresenter;
    record.Field<&Self::_workPlaceText>();
    record.Field<&Self::_workIcon>();
    record.Field<&Self::_elementTimer>();
    record.Field<&Self::_timerFill>();
    record.Field<&Self::_ownController>();
    record.Field<&Self::_workingController>();
    record.Operation("HandleOnClickMoveWorkPlace", &Self::HandleOnClickMoveWorkPlace);
    record.Operation("HandleOnClickUseTimeTicket", &Self::HandleOnClickUseTimeTicket);
    record.Operation("HandleOnClickBuy", &Self::HandleOnClickBuy);
    record.Operation("HandleOnClickUnlock", &Self::HandleOnClickUnlock);
    record.Inject(&Self::_uiInfoProvider);
    record.Inject(&Self::_robots);
    record.Inject(&Self::_clock);
}

}
