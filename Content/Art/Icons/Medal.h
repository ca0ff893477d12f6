#pragma once

#include "Engine/Rendering/Image.h"

namespace Nimb::Content {

using namespace Engine;

// A white star on a round plate, with up to three dots below it.
Image DrawMedal(Color plate, int dots = 0);

}
