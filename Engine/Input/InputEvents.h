#pragma once

#include <string>
#include <variant>

#include "Engine/Core/Vector.h"
#include "Engine/Input/TextInput.h"

namespace Nimb::Engine {

enum class FingerPhase {
    // Only a mouse can do so, without its button.
    Hovered,
    Pressed,
    Moved,
    Released,
    // No longer the game's; nothing comes of its press. The position does not matter.
    Cancelled
};
struct FingerEvent {
    int Id = 0;
    FingerPhase Phase = FingerPhase::Hovered;
    Vector2 Position;
};
// The right button of the mouse is held, or was. Nothing hovers with it.
struct RightButtonEvent {
    FingerPhase Phase = FingerPhase::Pressed;
    Vector2 Position;
};
struct WheelEvent {
    Vector2 Position;
    // Away from the player is up.
    Vector2 Notches;
};
enum class KeyPhase { Down, Repeated, Up };
struct KeyEvent {
    Engine::Key Key = Key::None;
    KeyPhase Phase = KeyPhase::Down;
};
struct TextEvent {
    std::string Text;
};
struct CompositionEvent {
    std::string Text;
};
using InputEvent = std::variant<FingerEvent, RightButtonEvent, WheelEvent, KeyEvent, TextEvent, CompositionEvent>;

// What devices report, whether they are real or not, reaches the game here.
namespace Input {

inline constexpr int MouseId = 0;

// Takes effect at the start of the next frame, in the order of the calls.
void Post(InputEvent event);

}

}
