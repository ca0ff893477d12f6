/*
 * Paints the clothes pixel by pixel into small square pictures. A weave is a plain function from a
 * pixel to an ink, and a table of them makes one kind of cloth, named by kind and position. The
 * pictures follow the layout that the body's projection uses, with the front in the middle
 * columns.
 */
#include <fmt/format.h>

#include "Content/Art/Figures/Figures.h"
#include "Content/Art/Tools/Inks.h"

namespace Nimb::Content {

namespace {

constexpr int clothSize = 32;

// An ink holds red, green and blue from the highest byte down, and the casts drop what lies above.
// So 0xF27C8A becomes 242, 124 and 138.
Color32 PixelOf(Ink ink) {
    return Color32(static_cast<std::uint8_t>(ink >> 16), static_cast<std::uint8_t>(ink >> 8),
                   static_cast<std::uint8_t>(ink));
}

// What a cloth shows at a place, from its lower left corner. The middle is the front.
using Weave = Ink (*)(int x, int y);

Image Cloth(Weave weave) {
    Image image(clothSize, clothSize);
    for (int y = 0; y < clothSize; ++y) {
        for (int x = 0; x < clothSize; ++x) image.At(x, y) = PixelOf(weave(x, y));
    }
    return image;
}

// Columns 15 and 16 are the middle of 32. In the height it takes the upper two of eight rows: 6
// and 7, 14 and 15, and so on.
bool IsButton(int x, int y) { return (x == 15 || x == 16) && y % 8 > 5; }

// Row 0 is the lowest, so y > 27 is a collar of four rows.
constexpr Weave tops[] = {
    [](int, int y) { return y > 27 ? Inks::White : Inks::Red; },
    [](int, int y) { return y / 4 % 2 == 0 ? Inks::White : Inks::Blue; },
    [](int x, int y) { return x % 8 < 2 && y % 8 < 2 ? Inks::White : Inks::Orange; },
    [](int x, int y) { return IsButton(x, y) ? Inks::Gold : Inks::Green; },
    [](int x, int y) { return y < 20 && x > 8 && x < 23 ? Inks::Slate : Inks::Cream; },
    [](int x, int) { return x / 3 % 2 == 0 ? Inks::Lilac : Darker(Inks::Lilac); },
};
// Here the low rows are the hem at the feet.
constexpr Weave bottoms[] = {
    [](int, int y) { return y < 6 ? Inks::Dark : Inks::Slate; },
    [](int, int y) { return y < 8 ? Inks::Wood : Inks::Blue; },
    [](int, int y) { return y < 10 ? Inks::White : Inks::Red; },
    [](int x, int y) { return y < 6              ? Inks::Trunk
                              : (x + y) % 8 == 0 ? Inks::White
                                                 : Inks::Green; },
    [](int, int y) { return y < 6 ? Inks::Dark : Inks::Wood; },
    [](int x, int y) { return y < 6            ? Inks::White
                              : x / 4 % 2 == 0 ? Inks::Rose
                                               : Darker(Inks::Rose); },
};
constexpr Weave coats[] = {
    [](int x, int y) { return IsButton(x, y)     ? Inks::White
                              : x > 13 && x < 18 ? Darker(Inks::Orange)
                                                 : Inks::Orange; },
    [](int x, int y) { return y > 25             ? Inks::White
                              : x > 13 && x < 18 ? Inks::Gold
                                                 : Inks::Slate; },
};

}

std::vector<FigureCloth> FigureClothes() {
    std::vector<FigureCloth> clothes;
    const auto add = [&](std::string_view kind, std::span<const Weave> weaves) {
        // Counts from 1 with two digits, as in Pipo_Top_01. The order in a table is therefore part
        // of the name: add new weaves at its end, or the later ones get other names.
        for (std::size_t i = 0; i < weaves.size(); ++i) {
            clothes.push_back({fmt::format("Pipo_{}_{:02}", kind, i + 1), Cloth(weaves[i])});
        }
    };
    add("Top", tops);
    add("Bottom", bottoms);
    add("Coat", coats);
    return clothes;
}

}
