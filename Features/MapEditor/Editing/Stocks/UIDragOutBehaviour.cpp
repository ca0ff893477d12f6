/*
 * Turns pointer events into a stream once a finger leaves the object. Until then drags are
 * ignored; from then on one pointer owns the stream, until it lifts, the object is disabled or
 * someone calls ImmediateEndDrag.
 */
#include "Features/MapEditor/Editing/Stocks/UIDragOutBehaviour.h"

#include "Engine/Objects/ComponentRecord.h"
#include "Framework/System/Gates/RedispatchPointerWhenOffLayerIgnoreFlag.h"

namespace Nimb::Game {

bool UIDragOutBehaviour::IsOverThis(const PointerEventData& data) const {
    const SceneObject* target = data.CurrentRaycast.Target.Get();
    return target && target->GetTransform().IsChildOf(GetTransform());
}

void UIDragOutBehaviour::OnDrag(PointerEventData& data) {
    if (!data.PressCamera()) return;
    if (!_currentDrag) {
        if (IsOverThis(data)) return;
        _dragPointerId = data.PointerId;
        if (_otherFingers) _whileDragging = _otherFingers->HoldDragging(*this);
        const DragStream drag = _currentDrag = std::make_shared<Subject<PointerEventData*>>();
        // Subscribers join here, before this same event goes into the stream below. One of them
        // may end the drag at once, so a local copy keeps the stream alive and the field is
        // checked again.
        OnFirstDragOut(drag);
    }
    if (_currentDrag && _dragPointerId == data.PointerId) _currentDrag->Next(&data);
}

void UIDragOutBehaviour::OnEndDrag(PointerEventData& data) {
    if (_dragPointerId == data.PointerId) ImmediateEndDrag();
}

// A drag that ends over the object is no tap.
void UIDragOutBehaviour::OnPointerClick(PointerEventData& data) {
    if (!data.IsDragging) OnClick();
}

void UIDragOutBehaviour::ImmediateEndDrag() {
    _whileDragging.Dispose();
    _dragPointerId.reset();
    // The field is emptied before Complete, so a nested or repeated call finds nothing and the
    // stream completes once.
    if (const DragStream drag = std::exchange(_currentDrag, nullptr)) drag->Complete();
}

void UIDragOutBehaviour::Describe(ComponentRecord<UIDragOutBehaviour>& record) {
    record.Injects<&UIDragOutBehaviour::_otherFingers>();
}

namespace {
const RegisterComponent<UIDragOutBehaviour> registeredUIDragOutBehaviour;
}

}
