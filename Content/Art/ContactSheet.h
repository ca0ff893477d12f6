#pragma once

#include <vector>

#include "Engine/Rendering/Image.h"

namespace Nimb::Content {

// All pictures side by side, for the eyes of those who make them. They have the same size.
Engine::Image DrawContactSheet(const std::vector<Engine::Image>& pictures, int columns);

}
