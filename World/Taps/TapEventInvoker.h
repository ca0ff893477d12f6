#pragma once

#include "World/Taps/GestureProvider.h"
#include "World/Taps/TapDispatcher.h"

namespace Nimb::Game {

// Turns the player's taps into taps on the world, unless the interface in front of it takes them.
class TapEventInvoker : public Component {
public:
    void OnEnable() override;
    void OnDisable() override { _tapped.Dispose(); }
    static void Describe(ComponentRecord<TapEventInvoker>& record);

private:
    void Tap(Vector2 position) const;

    GestureProvider* _gestureProvider = nullptr;
    Named<Camera, "WorldCamera"> _worldCamera;
    // What stands over things of the world.
    Named<RectTransform, "MarkerRoot"> _worldUIRoot;
    const TapEventIgnoreFlag* _ignoreFlag = nullptr;
    const TapDispatcher* _dispatcher = nullptr;
    Subscription _tapped;
};

namespace WorldUIClickInvoker {

// Clicks what lies there in front. False when there is nothing, not when it has no use for clicks.
bool Invoke(GraphicRaycaster& raycaster, Vector2 position);

}

namespace TapInstaller {

// The raycasters, and what features add themselves to.
void InstallBindings(Container& container);
// What the player touches. Needs the camera of the world.
void BuildObjects(Scene& scene);

}

}
