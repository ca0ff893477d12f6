#pragma once

#include "Engine/Core/Vector.h"

// The mouse's right button, as far as it was pressed on the world: to the interface it means nothing.
namespace Nimb::Engine::RightMouseButton {

bool IsHeld();
// In this frame, however short the click was.
bool WentDown();
bool WentUp();
// Where the mouse was last while the button was held.
Vector2 Position();

}
