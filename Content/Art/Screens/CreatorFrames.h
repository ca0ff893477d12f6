#pragma once

#include "Engine/Rendering/Image.h"

// What lies around the face of a creator.
namespace Nimb::Content {

using namespace Engine;

// A little lighter above.
Image DrawCreatorRing(Color color, Color darker);
// An odd number of them, set into the ring above the face.
Image DrawCreatorGems(Color color, Color darker, int count);

}
