/*
 * Holds what it takes to turn gestures on the screen into signals about blocks: a camera for the
 * ray, a raycaster for the block under it, and the flags that can silence them. Between gestures
 * it remembers just the block of the press under way.
 */
#pragma once

#include <optional>

#include "Engine/Core/Shapes.h"
#include "Engine/Entities/Entity.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Injection/TypeKey.h"
#include "Engine/Rendering/Fwd.h"
#include "Features/BuildMode/Editing/Fwd.h"

namespace Nimb::Game {

class GestureProvider;

// Finds out which block a finger has touched, and tells the tool in use.
class BuildModeTapBroadcastDaemon : public Object {
public:
    BuildModeTapBroadcastDaemon(Named<Camera, "WorldCamera"> camera, GestureProvider& gestures,
                                const IRaycaster& raycaster, const BuildModeFlagCollection& flags,
                                SignalBus& signalBus);

private:
    bool IsIgnored() const;
    Ray RayThrough(Vector2 screenPosition) const;
    Entity FindBlock(const Ray& ray) const;
    void HandleTap(Vector2 screenPosition);
    void BeginPress(Vector2 screenPosition);
    void FailPress();
    void HandleLongPress();

    const Camera& _camera;
    const IRaycaster& _raycaster;
    const BuildModeFlagCollection& _flags;
    SignalBus& _signalBus;
    // Null unless a finger rests on one.
    Entity _longPressTarget;
    // Declared last and so destroyed first: the handlers use the members above.
    Subscriptions _subscriptions;
};

}
