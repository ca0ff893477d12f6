#pragma once

#include <memory>
#include <optional>

#include "Engine/Core/Event.h"
#include "Engine/Core/Observable.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Input/PointerHandlers.h"
#include "Features/BuildMode/Editing/Fwd.h"

namespace Nimb::Game {

// Ends when the finger is lifted.
using DragStream = std::shared_ptr<Subject<PointerEventData*>>;

// Out of which something is dragged, from the first touch on.
class UIDragOutAndClick : public Component,
                          public IPointerDownHandler,
                          public IPointerUpHandler,
                          public IInitializePotentialDragHandler,
                          public IDragHandler {
public:
    // Before the first event of the drag.
    Event<const DragStream&> OnFirstDragOut;

    void CompleteDrag();

    void OnInitializePotentialDrag(PointerEventData& data) override;
    void OnPointerDown(PointerEventData& data) override;
    void OnDrag(PointerEventData& data) override;
    void OnPointerUp(PointerEventData& data) override;
    void OnDisable() override { CompleteDrag(); }
    static void Describe(ComponentRecord<UIDragOutAndClick>& record);

private:
    std::optional<int> _pointerId;
    DragStream _blockDrag;
    Optional<Framework::RedispatchPointerWhenOffLayerIgnoreFlag> _otherFingers;
    Subscription _whileDragging;
};

}
