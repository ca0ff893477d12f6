#pragma once

#include <functional>

#include "Engine/Core/Event.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Input/PointerHandlers.h"
#include "Framework/Looks/Fwd.h"

namespace Nimb::Framework {

class FrameRateDynamicThrottleFlag;

// A handle that follows the finger. It may be a button as well: a press that never became a drag is a click.
class DragButton : public Component,
                   public IInitializePotentialDragHandler,
                   public IBeginDragHandler,
                   public IDragHandler,
                   public IEndDragHandler,
                   public IPointerClickHandler {
public:
    using Callback = std::function<void(PointerEventData& data)>;

    // They only hear of presses that a camera sees, since they ask it for places.
    Callback BeginDragCallback;
    Callback DragCallback;
    Callback EndDragCallback;
    Callback ClickCallback;

    void OnInitializePotentialDrag(PointerEventData& data) override { data.UseDragThreshold = _acceptClick; }
    void OnBeginDrag(PointerEventData& data) override;
    void OnDrag(PointerEventData& data) override;
    void OnEndDrag(PointerEventData& data) override;
    void OnPointerClick(PointerEventData& data) override;
    // The end of a drag does not reach a button that is gone by then.
    void OnDisable() override { SetDragging(false); }
    static void Describe(ComponentRecord<DragButton>& record);

private:
    void SetDragging(bool isDragging);

    bool _acceptClick = false;
    bool _dragStarted = false;
    Optional<FrameRateDynamicThrottleFlag> _frameRate;
    Optional<RedispatchPointerWhenOffLayerIgnoreFlag> _otherFingers;
    Subscriptions _whileDragging;
};

}
