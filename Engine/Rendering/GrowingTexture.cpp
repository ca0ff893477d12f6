/*
 * Copies image parts into a larger picture and stamps each row touched with a new version, so that
 * a reader who remembers a version can ask for the rows written since.
 */
#include "Engine/Rendering/GrowingTexture.h"

#include <algorithm>

namespace Nimb::Engine {

GrowingTexture::GrowingTexture(int width, int height, Color32 color)
    : Texture(width, height), _pixels(width, height, color), _versionOfRows(static_cast<std::size_t>(height), 1) {}

void GrowingTexture::Write(const Image& part, int x, int y) {
    ++_version;
    for (int row = 0; row < part.Height; ++row) {
        std::copy_n(&part.Pixels[static_cast<std::size_t>(row) * static_cast<std::size_t>(part.Width)], part.Width,
                    &_pixels.At(x, y + row));
        _versionOfRows[static_cast<std::size_t>(y + row)] = _version;
    }
}

GrowingTexture::Rows GrowingTexture::ChangedSince(int version) const {
    const auto isYounger = [version](int row) { return row > version; };
    const auto begin = std::ranges::find_if(_versionOfRows, isYounger);
    // Rows with the versions 1, 3, 1, 2 asked for version 1 give 1 to 4, the unchanged row between
    // included. Without a younger row both ends are the height.
    const auto end = std::find_if(_versionOfRows.rbegin(), std::reverse_iterator(begin), isYounger).base();
    return {static_cast<int>(begin - _versionOfRows.begin()), static_cast<int>(end - _versionOfRows.begin())};
}

}
