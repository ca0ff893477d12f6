#pragma once

#include <set>

#include "Engine/Input/InputEvents.h"

namespace Nimb::Engine {

// The keys as of the current frame.
class KeyboardState {
public:
    static KeyboardState& Instance();

    void BeginFrame();
    void Take(const KeyEvent& event);

    std::set<Key> Held;
    std::set<Key> Down;
    std::set<Key> Up;
    // Those that were pressed to write: to all others they do nothing, not even when they are let go.
    std::set<Key> Writing;

    // While a window of the device is in front, the game hears of no key that goes down.
    bool IsForDevice = false;
    std::set<Key> DownForDevice;
};

}
