/*
 * Copies square pictures of one size into a grid on a single sheet, and blends each pixel over a
 * green ground on the way.
 */
#include "Content/Art/ContactSheet.h"

namespace Nimb::Content {

using namespace Engine;

namespace {

// Over the colour of grass.
Color32 OnGround(Color32 pixel) {
    // Weighs in int, so the products don't overflow a byte: 255 with alpha 128 over 182 gives 218.
    const auto blend = [&](std::uint8_t value, int ground) {
        return static_cast<std::uint8_t>((value * pixel.a + ground * (255 - pixel.a)) / 255);
    };
    return Color32(blend(pixel.r, 0xB6), blend(pixel.g, 0xDD), blend(pixel.b, 0x86));
}

}

Image DrawContactSheet(const std::vector<Image>& pictures, int columns) {
    // Needs at least one picture, and the first sets the size for all.
    const int size = pictures.front().Width;
    // Rounds up, so 7 pictures in 3 columns take 3 rows. Columns must be above zero.
    const int rows = (static_cast<int>(pictures.size()) + columns - 1) / columns;
    Image sheet(columns * size, rows * size, OnGround(Color32(0, 0, 0, 0)));
    for (int i = 0; i < static_cast<int>(pictures.size()); ++i) {
        const int left = i % columns * size;
        // Turns the order of rows round: the first pictures get the highest Y.
        const int bottom = (rows - 1 - i / columns) * size;
        for (int y = 0; y < size; ++y) {
            for (int x = 0; x < size; ++x) {
                sheet.At(left + x, bottom + y) = OnGround(pictures[static_cast<std::size_t>(i)].At(x, y));
            }
        }
    }
    return sheet;
}

}
