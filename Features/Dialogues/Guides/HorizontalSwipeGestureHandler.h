#pragma once

#include "Engine/Input/PointerHandlers.h"
#include "Engine/Objects/EventList.h"

namespace Nimb::Game {

using namespace Engine;

// Decides when a drag begins. One that goes more up or down than aside is none.
class HorizontalSwipeGestureHandler : public Component, public IBeginDragHandler, public IDragHandler {
public:
    void OnBeginDrag(PointerEventData& data) override;
    void OnDrag(PointerEventData&) override {}
    static void Describe(ComponentRecord<HorizontalSwipeGestureHandler>& record);

private:
    EventList _onLeftSwipe, _onRightSwipe;
};

}
