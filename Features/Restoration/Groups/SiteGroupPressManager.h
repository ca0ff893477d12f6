/*
 * Declares the watcher that tells a single listener when a press on clouded land begins and ends.
 */
#pragma once

#include <functional>

#include "Base/Types/ToggleInt.h"
#include "Base/Types/VillageKeys.h"
#include "Engine/Core/Event.h"
#include "Engine/Input/Gesture.h"
#include "Features/Restoration/Fwd.h"

namespace Nimb::Game {

class GestureProvider;
class Raycaster2D;

using OnStartPressSiteGroup = std::function<void(SiteGroupIndex group)>;
using OnEndPressSiteGroup = std::function<void()>;

// Tells on which land under clouds a finger rests.
class SiteGroupPressManager : public Object {
public:
    // Both are kept by reference and must outlive this object.
    SiteGroupPressManager(const Raycaster2D& raycaster, GestureProvider& gestures)
        : _raycaster(raycaster), _gestures(gestures) {}

    // For the first one that starts it.
    void Start(OnStartPressSiteGroup startHandler, OnEndPressSiteGroup endHandler);
    // Drops the subscriptions, after which neither handler is called until the next Start.
    void Stop();

private:
    void HandlePress(GestureState state);
    void HandleRelease(GestureState state);
    void End();

    const Raycaster2D& _raycaster;
    GestureProvider& _gestures;
    ToggleInt _running;
    // True from a press that hit land until its end; an end without it goes unreported.
    bool _isPressed = false;
    // Set by Start before it subscribes, so a gesture finds both handlers in place.
    OnStartPressSiteGroup _startHandler;
    OnEndPressSiteGroup _endHandler;
    Subscriptions _subscriptions;
};

}
