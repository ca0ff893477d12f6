/*
 * Passes pointer events on to callbacks and holds two optional flags while a drag lasts.
 * SetDragging() alone changes that state: a beginning drag turns it on, and its end or the
 * disabling of the button turns it off. The state changes before the callback runs, so a callback
 * already meets the new one.
 */
#include "Framework/Looks/Pointers/DragButton.h"

#include "Engine/Objects/ComponentRecord.h"
#include "Framework/System/Gates/RedispatchPointerWhenOffLayerIgnoreFlag.h"
#include "Framework/System/Performance/FrameRateDynamicThrottleFlag.h"

namespace Nimb::Framework {

namespace {

// The camera is checked here, so drag callbacks can use it without a check of their own.
// ClickCallback does not come this way.
void Call(const DragButton::Callback& callback, PointerEventData& data) {
    if (callback && data.PressCamera()) callback(data);
}

const RegisterComponent<DragButton> registeredDragButton;

}

void DragButton::SetDragging(bool isDragging) {
    _dragStarted = isDragging;
    // Lets go of earlier holds first, so that a second beginning without an end does not hold the
    // flags twice.
    _whileDragging.Dispose();
    if (!isDragging) return;
    if (_frameRate) _whileDragging += _frameRate->HoldDragging(*this);
    if (_otherFingers) _whileDragging += _otherFingers->HoldDragging(*this);
}

void DragButton::OnBeginDrag(PointerEventData& data) {
    SetDragging(true);
    Call(BeginDragCallback, data);
}

void DragButton::OnDrag(PointerEventData& data) { Call(DragCallback, data); }

void DragButton::OnEndDrag(PointerEventData& data) {
    SetDragging(false);
    Call(EndDragCallback, data);
}

void DragButton::OnPointerClick(PointerEventData& data) {
    // Comes before the end of a drag that is let go over the button.
    if (_acceptClick && !_dragStarted && ClickCallback) ClickCallback(data);
}

void DragButton::Describe(ComponentRecord<DragButton>& record) {
    using Self = DragButton;
    record.Fields<&Self::_acceptClick>();
    record.Injects<&Self::_frameRate, &Self::_otherFingers>();
}

}
