#pragma once

#include <cstdint>
#include <filesystem>
#include <span>
#include <vector>

#include "Engine/Core/Color.h"

namespace Nimb::Engine {

// Pixels in memory, row after row from the bottom, as textures and render targets count them.
struct Image {
    int Width = 0;
    int Height = 0;
    std::vector<Color32> Pixels;

    Image() = default;
    Image(int width, int height, Color32 color = {0, 0, 0, 0});

    Color32& At(int x, int y) { return Pixels[static_cast<std::size_t>(y) * static_cast<std::size_t>(Width) + x]; }
    Color32 At(int x, int y) const { return const_cast<Image&>(*this).At(x, y); }
    bool operator==(const Image&) const = default;
};

enum class PngAlpha { Keep, Drop };

// Reads PNG and JPEG, told apart by their first bytes. The stored values stay as they are: no colour profile is applied
// and alpha is not multiplied in. A damaged or truncated file raises a format error.
Image DecodeImage(std::span<const std::uint8_t> file);
std::vector<std::uint8_t> EncodePng(const Image& image, PngAlpha alpha = PngAlpha::Keep);
// The quality goes from 1 to 100.
std::vector<std::uint8_t> EncodeJpeg(const Image& image, int quality);

Image ReadImageFile(const std::filesystem::path& path);
void WritePngFile(const Image& image, const std::filesystem::path& path, PngAlpha alpha = PngAlpha::Keep);

}
