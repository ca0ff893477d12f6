#pragma once

#include "Features/BuildMode/Editing/Fwd.h"

namespace Nimb::Game {

// Shakes what the player should look at.
void PlayHighlight(Transform& transform);

}
