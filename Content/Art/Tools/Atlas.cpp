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

void Atlas::Write(ArtFolder& art) const {
    const int cell = _pixels + 2 * Rim;
    const int rows = (Count() + _columns - 1) / _columns;
    const auto sizeOf = [&](int cells) { return static_cast<int>(std::bit_ceil(static_cast<unsigned>(cells * cell))); };
    Image image(sizeOf(_columns), sizeOf(rows));
    std::string rects;
    for (int i = 0; i < Count(); ++i) {
        const int left = i % _columns * cell, bottom = i / _columns * cell;
        for (int y = 0; y < cell; ++y) {
            for (int x = 0; x < cell; ++x) {
                const auto within = [&](int place) { return std::clamp(place - Rim, 0, _pixels - 1); };
                image.At(left + x, bottom + y) = _pictures[static_cast<std::size_t>(i)].At(within(x), within(y));
            }
        }
        const auto part = [](int pixels, int all) { return static_cast<float>(pixels) / static_cast<float>(all); };
        rects += fmt::format("[{},{},{},{}],", part(left + Rim, image.Width), part(bottom + Rim, image.Height),
                             part(_pixels, image.Width), part(_pixels, image.Height));
    }
    rects.pop_back();
    art.AddTexture({_address + "Texture"}, image);
    art.AddSettings({_address}, "TextureAtlasCatalog",
                    fmt::format(R"({{"Atlas":"{}Texture","Rects":[{}]}})", _address, rects));
}

}
