/*
 * Turns the paints into a texture one pixel high, with one texel for each, and finds the
 * coordinates of a paint in it.
 */
#include "Samples/CityColors.h"

#include <array>

namespace Nimb::Samples {

using namespace Engine;

namespace {

constexpr int Count = static_cast<int>(Paint::Count);
// In the order of Paint, which is the index. A paint added without a colour here would silently
// become black.
constexpr std::array<std::uint32_t, Count> Colors = {
    0xFFF4E0, 0xFFD9BF, 0xF6B9B4, 0xCFE4F5, 0xCDEBD3, 0xDCD0EE, 0xEBD9B4, 0xC98267,  //
    0xDF5F55, 0x4E86C6, 0xEF9F3F, 0x58A36C, 0x66708A,                                //
    0x6E8FB5, 0xFFE9A8, 0x7A5236, 0x8A6242, 0x5DAA54, 0xF2A6BF,                      //
    0x9ED67A, 0xB6DD86, 0xEBCF94, 0xF3E2B3, 0x6CC7E0, 0xB9B5AC,
};

// What alpha lacks glows at night.
std::uint8_t AlphaOf(Paint paint) { return paint == Paint::Window ? 90 : paint == Paint::Lamp ? 0 : 255; }

Image Paints() {
    Image image(Count, 1);
    for (int i = 0; i < Count; ++i) {
        const std::uint32_t rgb = Colors[static_cast<std::size_t>(i)];
        // Splits the number into its bytes: 0xC98267 becomes red 0xC9, green 0x82 and blue 0x67.
        image.At(i, 0) = Color32(static_cast<std::uint8_t>(rgb >> 16), static_cast<std::uint8_t>(rgb >> 8),
                                 static_cast<std::uint8_t>(rgb), AlphaOf(static_cast<Paint>(i)));
    }
    return image;
}

}

Texture2D& Palette() {
    static const Engine::Owned<Texture2D> palette = [] {
        auto made = MakeOwned<Texture2D>(Paints());
        // Without point filtering, neighbouring paints would blend into each other.
        made->Filter = FilterMode::Point;
        return made;
    }();
    return *palette;
}

// The half aims at the middle of the texel: Peach is 1 of 25, so x is 1.5 / 25 = 0.06.
Vector2 TexelOf(Paint paint) { return {(static_cast<float>(paint) + 0.5f) / static_cast<float>(Count), 0.5f}; }

}
