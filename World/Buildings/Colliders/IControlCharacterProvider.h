#pragma once

#include "Engine/Objects/Fwd.h"

namespace Nimb::Game {

// Knows the character that the player walks with.
struct IControlCharacterProvider {
    virtual ~IControlCharacterProvider() = default;
    // Null when there is none.
    virtual Engine::Transform* GetTransform() const = 0;
};

}
