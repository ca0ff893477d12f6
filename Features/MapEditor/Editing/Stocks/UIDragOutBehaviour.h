#pragma once

#include <memory>
#include <optional>

#include "Engine/Core/Event.h"
#include "Engine/Core/Observable.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Input/PointerHandlers.h"
#include "Features/MapEditor/Editing/Fwd.h"

namespace Nimb::Game {

// Tells taps from drags that leave its object. UIDragOutAndClick takes every press for a drag.
class UIDragOutBehaviour : public Component, public IPointerClickHandler, public IDragHandler, public IEndDragHandler {
public:
    using DragStream = std::shared_ptr<Subject<PointerEventData*>>;

    // Once for each drag, before the event that left the object. The stream ends with the finger.
    Event<const DragStream&> OnFirstDragOut;
    Event<> OnClick;

    void ImmediateEndDrag();

    void OnPointerClick(PointerEventData& data) override;
    void OnDrag(PointerEventData& data) override;
    void OnEndDrag(PointerEventData& data) override;
    void OnDisable() override { ImmediateEndDrag(); }
    static void Describe(ComponentRecord<UIDragOutBehaviour>& record);

private:
    bool IsOverThis(const PointerEventData& data) const;

    std::optional<int> _dragPointerId;
    DragStream _currentDrag;
    Optional<Framework::RedispatchPointerWhenOffLayerIgnoreFlag> _otherFingers;
    Subscription _whileDragging;
};

}
