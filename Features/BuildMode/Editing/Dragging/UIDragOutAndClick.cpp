/*
 * Follows one pointer from press to release and passes its events on as a stream. A press makes a
 * new stream, hands it to OnFirstDragOut so that listeners can subscribe, and then sends the press
 * itself. Later moves of the same pointer go into it until CompleteDrag ends it.
 */
#include "Features/BuildMode/Editing/Dragging/UIDragOutAndClick.h"

#include "Engine/Input/PointerEventData.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Framework/System/Gates/RedispatchPointerWhenOffLayerIgnoreFlag.h"

namespace Nimb::Game {

void UIDragOutAndClick::OnInitializePotentialDrag(PointerEventData& data) { data.UseDragThreshold = false; }

void UIDragOutAndClick::OnPointerDown(PointerEventData& data) {
    // The id stays set until CompleteDrag, so a second finger is ignored meanwhile.
    if (!IsEnabled() || _pointerId || !data.PressCamera()) return;
    _pointerId = data.PointerId;
    if (_otherFingers) _whileDragging = _otherFingers->HoldDragging(*this);
    // The local copy keeps the stream alive if a listener calls CompleteDrag, which empties the
    // member.
    const DragStream drag = _blockDrag = std::make_shared<Subject<PointerEventData*>>();
    OnFirstDragOut(drag);
    drag->Next(&data);
}

void UIDragOutAndClick::OnDrag(PointerEventData& data) {
    if (_blockDrag && _pointerId == data.PointerId && data.PressCamera()) _blockDrag->Next(&data);
}

void UIDragOutAndClick::OnPointerUp(PointerEventData& data) {
    if (_pointerId == data.PointerId) CompleteDrag();
}

void UIDragOutAndClick::CompleteDrag() {
    _whileDragging.Dispose();
    _pointerId.reset();
    // Emptied before Complete runs, so a nested call finds null and does not complete twice.
    if (const DragStream drag = std::exchange(_blockDrag, nullptr)) drag->Complete();
}

void UIDragOutAndClick::Describe(ComponentRecord<UIDragOutAndClick>& record) {
    record.Injects<&UIDragOutAndClick::_otherFingers>();
}

namespace {
const RegisterComponent<UIDragOutAndClick> registeredUIDragOutAndClick;
}

}
