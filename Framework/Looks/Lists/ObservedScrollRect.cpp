/*
 * Tells a flag whether any scroll rectangle is moving. Each rectangle reports its start and end
 * through two events shared by the whole class. The observer keeps a list from them and compares
 * speeds once per late tick.
 */
#include "Framework/Looks/Lists/ObservedScrollRect.h"

#include <algorithm>

#include "Engine/Interface/ScrollControls.h"
#include "Framework/System/Performance/ScrollRectMovingFlag.h"

namespace Nimb::Framework {

namespace {

const RegisterComponent<ObservedScrollRect> registeredObservedScrollRect;
const Controls::RegisterScrollClass<ObservedScrollRect> used;

}

Event<ScrollRect&>& ObservedScrollRect::OnAdd() {
    // Created at the first call, so it exists for whoever comes first, subscriber or rectangle.
    static Event<ScrollRect&> event;
    return event;
}
Event<ScrollRect&>& ObservedScrollRect::OnRemove() {
    static Event<ScrollRect&> event;
    return event;
}

ScrollRectObserver::ScrollRectObserver(ScrollRectMovingFlag& movingFlag) : _movingFlag(movingFlag) {
    _subscriptions +=
        ObservedScrollRect::OnAdd().Subscribe([this](ScrollRect& scrollRect) { _scrollRects.push_back(&scrollRect); });
    _subscriptions += ObservedScrollRect::OnRemove().Subscribe(
        [this](ScrollRect& scrollRect) { std::erase(_scrollRects, &scrollRect); });
}

void ScrollRectObserver::LateTick() {
    // In units a second.
    constexpr float threshold = 30;
    // The length covers both axes, and the direction does not matter.
    const bool isMoving = std::ranges::any_of(
        _scrollRects, [](const ScrollRect* scrollRect) { return scrollRect->Velocity.Length() > threshold; });
    // The flag is set only when the state changes, not at each tick.
    if (isMoving != _movingFlag.IsMoving()) _movingFlag.Set(isMoving);
}

}
