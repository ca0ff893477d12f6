/*
 * Shows how long the event behind the injected key still runs, and the event's name. The timer
 * part looks up the period anew each time it is enabled and stops its timer when disabled. The
 * name is written once, when its component starts.
 */
#include "Features/LiveOps/Events/Panel/UIEventTimerPresenter.h"

#include "Data/Tables/Events/EventDataTable.h"
#include "Data/Texts/Keys/TimerTextKeys.h"
#include "Data/Texts/TextRepo.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/LiveOps/Events/Panel/EventPanelServant.h"
#include "Framework/Widgets/Timers/UIElementTimer.h"

namespace Nimb::Game {

void UIEventTimerPresenter::OnEnable() {
    const auto period = (*_eventDataTable)[*_eventKey].Period();
    // An event without a period has no end to count to, so its plate is hidden and the method
    // leaves before the period is dereferenced.
    _plate->SetActive(period.has_value());
    if (!period) return;
    _timer->SetTimer(period->To(), {.Text = (*_textRepo)[TimerTextKeys::RemainTimeFormat]},
                     [this] { _eventPanelServant->AlertExpiredEventAndExitPanelAsync(); });
}

// Also runs after an enable that set no timer, for an event without a period.
void UIEventTimerPresenter::OnDisable() { _timer->Stop(); }

void UIEventTimerPresenter::Describe(ComponentRecord<UIEventTimerPresenter>& record) {
    using Self = UIEventTimerPresenter;
    record.Fields<&Self::_timer, &Self::_plate>();
    record.Injects<&Self::_eventKey, &Self::_eventDataTable, &Self::_textRepo, &Self::_eventPanelServant>();
}

void UIEventNamePresenter::OnStart() { _text->Text = (*_textRepo)[(*_eventDataTable)[*_eventKey].Name]; }

void UIEventNamePresenter::Describe(ComponentRecord<UIEventNamePresenter>& record) {
    using Self = UIEventNamePresenter;
    record.Fields<&Self::_text>();
    record.Injects<&Self::_eventKey, &Self::_eventDataTable, &Self::_textRepo>();
}

namespace {
const RegisterComponent<UIEventTimerPresenter> registeredUIEventTimerPresenter;
const RegisterComponent<UIEventNamePresenter> registeredUIEventNamePresenter;
}

}
