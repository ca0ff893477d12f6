#pragma once

#include "Engine/Core/Vector.h"
#include "Engine/Rendering/Image.h"
#include "Game/Previews/Fwd.h"

// Brings pictures that players take to the size that the server wants.
namespace Nimb::Game::PictureSizes {

// The largest part around the middle that has the shape of that size, scaled to it.
Image FitMiddle(const Image& source, Vector2Int size);
Image Crop(const Image& source, Vector2Int corner, Vector2Int size);
// Each pixel is the mean of what it covers.
Image Scale(const Image& source, Vector2Int size);

}
