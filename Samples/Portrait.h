#pragma once

#include "Engine/Rendering/Sprite.h"

namespace Nimb::Samples {

// The face of a resident, always the same for a number.
Engine::Sprite& PortraitOf(int number);

}
