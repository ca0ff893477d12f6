#pragma once

#include "Engine/Rendering/Image.h"

namespace Nimb::Engine {

// No picture of the game comes near this size; a damaged header often claims more.
inline constexpr int LargestImageSide = 16384;

Image DecodePng(std::span<const std::uint8_t> file);
Image DecodeJpeg(std::span<const std::uint8_t> file);

// The width and height that the head of a PNG or JPEG file names, without unpacking it: a small file may hold a giant
// picture.
std::pair<int, int> ReadImageSize(std::span<const std::uint8_t> file);

}
