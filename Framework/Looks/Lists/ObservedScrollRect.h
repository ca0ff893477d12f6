/*
 * Connects scroll rectangles with an observer that does not know them beforehand. The rectangles
 * announce themselves in static events, so the observer must subscribe before they start to learn
 * of them.
 */
#pragma once

#include "Engine/Core/Event.h"
#include "Engine/Injection/Hooks.h"
#include "Engine/Injection/TypeKey.h"
#include "Engine/Interface/ScrollRect.h"
#include "Framework/Looks/Fwd.h"

namespace Nimb::Framework {

class ScrollRectMovingFlag;

// Makes itself known, so that somebody may watch it.
class ObservedScrollRect : public ScrollRect {
public:
    static Event<ScrollRect&>& OnAdd();
    static Event<ScrollRect&>& OnRemove();

    void OnStart() override { OnAdd()(*this); }
    void OnDestroy() override { OnRemove()(*this); }
};

// Keeps the flag up to date while lists roll.
class ScrollRectObserver : public Object, public IDisposable, public ILateTickable {
public:
    using Interfaces = Types<IDisposable, ILateTickable>;

    explicit ScrollRectObserver(ScrollRectMovingFlag& movingFlag);
    void LateTick() override;
    void Dispose() override { _subscriptions.Dispose(); }

private:
    // Not owned, so the flag has to outlive the observer.
    ScrollRectMovingFlag& _movingFlag;
    // Plain pointers, valid because OnDestroy reports each rectangle before it is gone.
    std::vector<const ScrollRect*> _scrollRects;
    // The handlers hold a pointer to the observer, so they must be released before it goes.
    Subscriptions _subscriptions;
};

}
