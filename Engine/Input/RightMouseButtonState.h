/*
 * Holds the button's state: BeginFrame clears the two changes, while the hold and the position
 * last across frames.
 */
#pragma once

#include "Engine/Input/InputEvents.h"

namespace Nimb::Engine {

// The button as of the current frame.
struct RightMouseButtonState {
    static RightMouseButtonState& Instance();

    void BeginFrame() { WentDown = WentUp = false; }
    void Take(const RightButtonEvent& event);

    bool IsHeld = false;
    bool WentDown = false;
    bool WentUp = false;
    Vector2 Position;
};

}
