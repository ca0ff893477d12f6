/*
 * Gives each colour a texel in one square image and returns the texture coordinates of its centre.
 * Blocks have fixed places in the first two rows by their key, while other inks get the next free
 * texel when TexelOf first meets them. Paint returns a copy, so it must come after the last new
 * ink was asked for.
 */
#include "Content/Art/Tools/Palette.h"

#include "Engine/Core/Errors.h"

namespace Nimb::Content {

namespace {

// The two rows of the blocks.
constexpr int firstFreeTexel = 2 * Palette::Size;

// Alpha holds the glow upside down: a top byte of 0 gives 255, and 0x40 gives 191.
Color32 ToPixel(Ink ink) {
    return Color32(static_cast<std::uint8_t>(ink >> 16), static_cast<std::uint8_t>(ink >> 8),
                   static_cast<std::uint8_t>(ink), static_cast<std::uint8_t>(255 - (ink >> 24)));
}

Vector2 CenterOf(int texel) {
    return {(static_cast<float>(texel % Palette::Size) + 0.5f) / Palette::Size,
            (static_cast<float>(texel / Palette::Size) + 0.5f) / Palette::Size};
}

}

// Keeps the top byte of the first ink and rounds each channel: 0 towards 255 by 0.2 gives 51. A
// share outside 0 to 1 could spill into the neighbouring channel.
Ink Blend(Ink ink, Ink other, float share) {
    Ink blended = ink & 0xFF000000;
    for (int shift = 0; shift < 24; shift += 8) {
        const auto from = static_cast<float>(ink >> shift & 255);
        const auto to = static_cast<float>(other >> shift & 255);
        blended |= static_cast<Ink>(from + (to - from) * share + 0.5f) << shift;
    }
    return blended;
}

// Column 0 belongs to no key and stays magenta. Keys must remain below the width of 256.
Palette::Palette(const std::vector<Ink>& blockColors) : _image(Size, Size, Color32(255, 0, 255)) {
    for (std::size_t i = 0; i < blockColors.size(); ++i) {
        const int key = static_cast<int>(i) + 1;
        _image.At(key, 0) = _image.At(key, 1) = ToPixel(blockColors[i]);
    }
}

Vector2 Palette::TexelOfBlock(int colorKey) { return CenterOf(Size + colorKey); }

Vector2 Palette::TexelOf(Ink ink) {
    // The size is read before the insertion, so the first ink gets texel 512, at the start of row
    // 2. Asking again finds the same place.
    const auto [place, isNew] = _texels.try_emplace(ink, firstFreeTexel + static_cast<int>(_texels.size()));
    if (place->second >= Size * Size) throw Exception("The palette is full.");
    if (isNew) _image.At(place->second % Size, place->second / Size) = ToPixel(ink);
    return CenterOf(place->second);
}

// Coordinates must be below 1. The glow is not given back, so the top byte is 0.
Ink Palette::ColorAt(Vector2 uv) const {
    const Color32 pixel = _image.At(static_cast<int>(uv.x * Size), static_cast<int>(uv.y * Size));
    return static_cast<Ink>(pixel.r) << 16 | static_cast<Ink>(pixel.g) << 8 | pixel.b;
}

Image Palette::Paint() const { return _image; }

}
