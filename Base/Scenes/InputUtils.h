#pragma once

#include <optional>

#include "Base/Scenes/Fwd.h"
#include "Engine/Core/Vector.h"

// The first finger on the screen, or the mouse.
namespace Nimb::Base::InputUtils {

// In this frame.
bool IsTouchBegan();
bool IsTouching();
std::optional<Vector2> TryGetTouch();

}
