#pragma once

#include <string_view>

namespace Nimb::Engine {

// Those that mean something to the game.
enum class Key {
    None,
    A,
    C,
    D,
    F,
    S,
    V,
    W,
    X,
    Escape,
    Enter,
    Tab,
    Space,
    Backspace,
    Delete,
    Left,
    Right,
    Up,
    Down,
    Home,
    End,
    Shift,
    Control
};

// All but what is typed, which goes to a TextReceiver: keys that were pressed meanwhile count as not pressed.
namespace Keyboard {

bool IsHeld(Key key);
// In this frame, however short the stroke was.
bool WentDown(Key key);
bool WentUp(Key key);

// "Horizontal" or "Vertical": -1, 0 or 1.
float RawAxis(std::string_view name);
// "Jump", "Run", "Action" or "Submit".
bool ButtonWentDown(std::string_view name);
bool ButtonWentUp(std::string_view name);

}

}
