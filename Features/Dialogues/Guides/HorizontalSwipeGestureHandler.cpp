/*
 * Turns the start of a drag into a left or a right swipe, by comparing how far the pointer has
 * gone aside and up or down since the press.
 */
#include "Features/Dialogues/Guides/HorizontalSwipeGestureHandler.h"

#include <cmath>

namespace Nimb::Game {

namespace {
const RegisterComponent<HorizontalSwipeGestureHandler> registeredHorizontalSwipeGestureHandler;
}

void HorizontalSwipeGestureHandler::OnBeginDrag(PointerEventData& data) {
    const Vector2 way = data.Position - data.PressPosition;
    // A way of (30, -10) is a right swipe, while (20, 20) is none, since a tie counts as vertical.
    if (std::abs(way.x) <= std::abs(way.y)) return;
    (way.x > 0 ? _onRightSwipe : _onLeftSwipe).Invoke();
}

void HorizontalSwipeGestureHandler::Describe(ComponentRecord<HorizontalSwipeGestureHandler>& record) {
    using Self = HorizontalSwipeGestureHandler;
    record.Fields<&Self::_onLeftSwipe, &Self::_onRightSwipe>();
}

}
