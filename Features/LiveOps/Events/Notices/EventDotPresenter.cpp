/*
 * Switches a new dot and a green dot on or off from the event dot service, for one event key or,
 * without a key, for all events together. While enabled it redraws on either change the service
 * reports.
 */
#include "Features/LiveOps/Events/Notices/EventDotPresenter.h"

#include "Engine/Objects/ComponentRecord.h"
#include "Features/LiveOps/Events/Notices/EventDotService.h"

namespace Nimb::Game {

void EventDotPresenter::OnEnable() {
    _subscriptions += _eventDotService->OnNewDotEventKeysChanged.Subscribe([this] { SetActiveDot(); });
    _subscriptions += _eventDotService->OnGreenDotEventKeysChanged.Subscribe([this] { SetActiveDot(); });
    // Without the flag the dots stay as they are until SetEventKey, a direct SetActiveDot or a
    // change from the service redraws them.
    if (!_setActiveOnFirstEnable) return;
    // A key from the record replaces one set earlier through SetEventKey, on each enable.
    if (!_eventKeyValue.empty()) _eventKey = EventKey(_eventKeyValue);
    SetActiveDot();
}

void EventDotPresenter::SetEventKey(const EventKey& eventKey) {
    _eventKey = eventKey;
    SetActiveDot();
}

void EventDotPresenter::SetActiveDot() {
    const auto& dots = *_eventDotService;
    _newDot->SetActive(_eventKey ? dots.ContainsNewDot(*_eventKey) : dots.AnyNewDot());
    _greenDot->SetActive(_eventKey ? dots.ContainsGreenDot(*_eventKey) : dots.AnyGreenDot());
}

void EventDotPresenter::Describe(ComponentRecord<EventDotPresenter>& record) {
    using Self = EventDotPresenter;
    record.Fields<&Self::_eventKeyValue, &Self::_newDot, &Self::_greenDot, &Self::_setActiveOnFirstEnable>();
    record.Injects<&Self::_eventDotService>();
}

namespace {
const RegisterComponent<EventDotPresenter> registeredEventDotPresenter;
}

}
