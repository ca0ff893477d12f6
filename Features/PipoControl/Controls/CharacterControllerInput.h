#pragma once

#include <array>

#include "Engine/Core/Event.h"
#include "Engine/Core/Vector.h"
#include "Features/PipoControl/Fwd.h"

namespace Nimb::Game {

// What the player wants his character to do, whether he says so by stick, buttons or keys.
class CharacterControllerInput : public Object {
public:
    enum class InputType { None, Jump, Run, Action };

    // Buttons that are held only because a finger slid onto them let go.
    Event<> OnInputUpAllEvent;

    // X to the right and y ahead, as the camera looks. Whoever is stunned wants nothing.
    Vector2 Direction() const { return _stunned ? Vector2::Zero : _direction; }
    bool IsInput(InputType type) const { return !_stunned && _isHeld[static_cast<std::size_t>(type)]; }
    // The same, but a touch that has ended before the character looked counts as well.
    bool IsWanted(InputType type) const {
        return IsInput(type) || (!_stunned && _isPressed[static_cast<std::size_t>(type)]);
    }

    // For one frame.
    void SetDirection(Vector2 direction) { _direction = direction; }
    void InputDown(InputType type) {
        _isHeld[static_cast<std::size_t>(type)] = _isPressed[static_cast<std::size_t>(type)] = true;
    }
    void InputUp(InputType type) { _isHeld[static_cast<std::size_t>(type)] = false; }
    void InputUpAll() const { OnInputUpAllEvent(); }
    void Flush() {
        _direction = {};
        _isPressed = {};
    }
    void SetStun(bool stunned) { _stunned = stunned; }

private:
    Vector2 _direction;
    bool _stunned = false;
    std::array<bool, 4> _isHeld{}, _isPressed{};
};

}
