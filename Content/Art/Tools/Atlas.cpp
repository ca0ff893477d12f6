/*
 * Collects pictures of one size and lays them out in rows, from the lower left, in one texture.
 * Add hands out indices in order, and Write paints the cells and describes their places in a
 * catalog. The texture grows with the number of pictures, so places hold only once the last one is
 * added.
 */
#include "Content/Art/Tools/Atlas.h"

#include <fmt/format.h>

#include <algorithm>
#include <bit>

namespace Nimb::Content {

std::string Atlas::Add(const Image& picture) {
    if (picture.Width != _pixels || picture.Height != _pixels) throw ArgumentException("The picture does not fit.");
    _pictures.push_back(picture);
    return fmt::format(R"({{"TextureAtlas":"{}","TextureAtlasIndex":{}}})", _address, Count() - 1);
}

// Rounds both sides up to powers of two. With pictures of 112 pixels a cell takes 128, so 5
// pictures in 4 columns need 2 rows, and the texture is 512 by 256.
Vector2Int Atlas::Size() const {
    const auto pixelsOf = [&](int cells) {
        return static_cast<int>(std::bit_ceil(static_cast<unsigned>(cells * Cell())));
    };
    return {pixelsOf(_columns), pixelsOf((Count() + _columns - 1) / _columns)};
}

std::string Atlas::DescribeRect(int index) const {
    const Vector2Int size = Size();
    const auto part = [](int pixels, int all) { return static_cast<float>(pixels) / static_cast<float>(all); };
    return fmt::format("[{},{},{},{}]", part(index % _columns * Cell() + Rim, size.x),
                       part(index / _columns * Cell() + Rim, size.y), part(_pixels, size.x), part(_pixels, size.y));
}

void Atlas::Write(ArtFolder& art) const {
    const Vector2Int size = Size();
    Image image(size.x, size.y);
    std::string rects;
    for (int i = 0; i < Count(); ++i) {
        const int left = i % _columns * Cell(), bottom = i / _columns * Cell();
        for (int y = 0; y < Cell(); ++y) {
            for (int x = 0; x < Cell(); ++x) {
                // Places in the rim take the nearest pixel of the picture: with a rim of 8, places
                // 0 to 8 all read pixel 0.
                const auto within = [&](int place) { return std::clamp(place - Rim, 0, _pixels - 1); };
                image.At(left + x, bottom + y) = _pictures[static_cast<std::size_t>(i)].At(within(x), within(y));
            }
        }
        rects += DescribeRect(i) + ",";
    }
    // Takes off the last comma, so there must be at least one picture.
    rects.pop_back();
    art.AddTexture({_address + "Texture"}, image);
    art.AddSettings({_address}, "TextureAtlasCatalog",
                    fmt::format(R"({{"Atlas":"{}Texture","Rects":[{}]}})", _address, rects));
}

}
