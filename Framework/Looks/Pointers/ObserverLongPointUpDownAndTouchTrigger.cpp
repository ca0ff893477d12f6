/*
 * Sorts a press by how long it lasts. The press notes its time, an update turns it into a long one
 * when that time has passed, and the release or click reads the state to choose the event. The
 * release leaves the state as it is, since a click that follows still needs it.
 */
#include "Framework/Looks/Pointers/ObserverLongPointUpDownAndTouchTrigger.h"

#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/FrameTime.h"

namespace Nimb::Framework {

using Trigger = ObserverLongPointUpDownAndTouchTrigger;

void Trigger::OnPointerDown(PointerEventData&) {
    _downState = DownState::Touch;
    _pressTime = Time::Now();
}

void Trigger::OnUpdate() {
    // With 0.2, a press at 10.0 turns long on the first update past 10.2, and only once, as the
    // time is then cleared.
    if (!_pressTime || Time::Now() < *_pressTime + _longTouchTime) return;
    _pressTime.reset();
    _downState = DownState::LongTouch;
    _longPointDownEvent.Invoke();
}

void Trigger::OnPointerUp(PointerEventData&) {
    _pressTime.reset();
    if (_downState == DownState::LongTouch) _longPointUpEvent.Invoke();
}

void Trigger::OnPointerClick(PointerEventData&) {
    _pressTime.reset();
    if (_downState == DownState::Touch) _touchEvent.Invoke();
}

void Trigger::Connect(StoredCall onTouch, StoredCall onLongPointDown, StoredCall onLongPointUp) {
    _touchEvent.Stored.push_back(std::move(onTouch));
    _longPointDownEvent.Stored.push_back(std::move(onLongPointDown));
    _longPointUpEvent.Stored.push_back(std::move(onLongPointUp));
}

void Trigger::Describe(ComponentRecord<Trigger>& record) {
    using Self = Trigger;
    record.Fields<&Self::_longTouchTime, &Self::_longPointDownEvent, &Self::_longPointUpEvent, &Self::_touchEvent>();
}

namespace {
const RegisterComponent<Trigger> registeredTrigger;
}

}
