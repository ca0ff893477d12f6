/*
 * Shows the work as running or complete and decides which from the servant's end time. When that
 * time has passed, LoadContents sets the final state at once; otherwise it starts the timers,
 * whose callback moves to the same state through Show.
 */
#include "Features/Restoration/Robots/Tickets/UITimeTicketUseTargetInfoPresenter.h"

#include "Base/Time/ClockUtils.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/Restoration/Robots/Tickets/ITimeTicketServant.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Framework/Widgets/Timers/TimeWidgets.h"
#include "Framework/Widgets/Timers/UIElementTimer.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UITimeTicketUseTargetInfoPresenter> registeredUITimeTicketUseTargetInfoPresenter;
}

void UITimeTicketUseTargetInfoPresenter::LoadContents(const ITimeTicketServant& servant) {
    // Show reads the servant again when the timer runs out, after this call has returned, so the
    // address must stay valid until then.
    _servant = &servant;
    _icon->Sprite = servant.GetIcon();
    const UtcFromTo fromTo = servant.GetFromTo();
    // An end equal to the present already counts as complete.
    if (fromTo.To() <= ClockUtils::Now(*_clock)) {
        // An earlier load may have left both timers running, and the old callback could still
        // fire.
        _timerFill->Stop();
        _timerFill->ChangeProgress(1);
        _timer->Stop();
        return Show(true);
    }
    Show(false);
    _timerFill->StartUpdate(fromTo);
    _timer->SetTimer(fromTo.To(), {}, [this] { Show(true); });
}

void UITimeTicketUseTargetInfoPresenter::Show(bool isComplete) {
    _workText->Text = _servant->GetWorkText(isComplete);
    _fsmController->SetStateWithoutTransition(isComplete);
}

void UITimeTicketUseTargetInfoPresenter::Describe(ComponentRecord<UITimeTicketUseTargetInfoPresenter>& record) {
    using Self = UITimeTicketUseTargetInfoPresenter;
    record.Fields<&Self::_fsmController, &Self::_workText, &Self::_icon, &Self::_timer, &Self::_timerFill>();
    record.Injects<&Self::_clock>();
}

}
