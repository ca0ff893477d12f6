/*
 * Takes away presses that come too soon after the object came into sight. While it is hidden, each
 * update moves the start of the rest to now, so the wait counts from the last hidden frame.
 */
#include "Framework/Looks/Pointers/HastyTapFilter.h"

#include "Engine/Interface/CanvasGroup.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/FrameTime.h"

namespace Nimb::Framework {

void HastyTapFilter::OnEnable() { _restStart = Time::UnscaledNow(); }

void HastyTapFilter::OnUpdate() {
    if (!IsInSight()) _restStart = Time::UnscaledNow();
}

// One group with zero alpha, here or on any ancestor, hides the object; a faint one does not.
bool HastyTapFilter::IsInSight() const {
    for (const Transform* at = &GetTransform(); at; at = at->Parent()) {
        const auto* group = at->GetComponent<CanvasGroup>();
        if (group && group->Alpha <= 0) return false;
    }
    return true;
}

void HastyTapFilter::OnPointerDown(PointerEventData& data) {
    const double now = Time::UnscaledNow();
    // With a rest of 0.6 begun at 10.0, a press at 10.4 is dropped and one at 10.7 passes. If taps
    // restart the rest, the press at 10.4 moves its end to 11.0.
    if (now - _restStart >= _rest) return;
    if (_isRestartedByTaps) _restStart = now;
    // What nothing has taken is no click. A drag may still begin here.
    PointerEvents::Send(std::exchange(data.PressTarget, nullptr).Get(), &IPointerUpHandler::OnPointerUp, data);
}

void HastyTapFilter::Describe(ComponentRecord<HastyTapFilter>& record) {
    record.Fields<&HastyTapFilter::_rest, &HastyTapFilter::_isRestartedByTaps>();
}

namespace {
const RegisterComponent<HastyTapFilter> registeredHastyTapFilter;
}

}
