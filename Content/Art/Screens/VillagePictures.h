#pragma once

#include "Content/Art/Screens/ScreenPart.h"

// Pictures that players take of their villages.
namespace Nimb::Content::VillagePictures {

// A UIRepresentativeImage. Wider pictures are cut at both sides, and the corners are covered with the colour of what
// lies behind.
ScreenPart VillagePicture(std::string_view name, Vector2 size, std::string_view ground);
// What turns while something is on its way.
ScreenPart Loading(float size);

}
