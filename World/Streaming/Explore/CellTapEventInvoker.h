/*
 * Declares the component that listens for taps while it is enabled and hands them to one of two
 * handler chains. The pointers are injected and must be there before OnEnable, which uses the
 * gesture provider at once.
 */
#pragma once

#include "World/Streaming/Explore/Fwd.h"
#include "World/Taps/GestureProvider.h"
#include "World/Taps/TapEventInvoker.h"

namespace Nimb::Game {

// Turns the player's taps on the globe into taps on cells.
class CellTapEventInvoker : public Component {
public:
    void OnEnable() override;
    void OnDisable() override { _tapped.Dispose(); }
    static void Describe(ComponentRecord<CellTapEventInvoker>& record);

private:
    void Tap(Vector2 position) const;

    GestureProvider* _gestureProvider = nullptr;
    Named<Camera, "WorldCamera"> _worldCamera;
    Named<RectTransform, "MarkerRoot"> _worldUIRoot;
    SphericalDistortion* _distortion = nullptr;
    CellTapHandlerChain* _cells = nullptr;
    EmptySpaceTapHandlerChain* _emptySpace = nullptr;
    // Held from OnEnable to OnDisable; its callback captures this component.
    Subscription _tapped;
};

}
