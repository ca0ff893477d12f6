/*
 * Cuts the middle out of a picture in the shape asked for, then scales it by averaging. Sizes are
 * whole pixels, and their divisions round down.
 */
#include "Game/Previews/Pictures/PictureSizes.h"

#include <algorithm>

namespace Nimb::Game {

// Tries the full width, and takes the full height if that would be too high. For 512 by 512 out of
// 1920 by 1080, the part is 1080 by 1080, beginning at 420, 0.
Image PictureSizes::FitMiddle(const Image& source, Vector2Int size) {
    Vector2Int part{source.Width, source.Width * size.y / size.x};
    if (part.y > source.Height) part = {source.Height * size.x / size.y, source.Height};
    return Scale(Crop(source, {(source.Width - part.x) / 2, (source.Height - part.y) / 2}, part), size);
}

Image PictureSizes::Crop(const Image& source, Vector2Int corner, Vector2Int size) {
    Image part(size.x, size.y);
    for (int y = 0; y < size.y; ++y) {
        for (int x = 0; x < size.x; ++x) part.At(x, y) = source.At(corner.x + x, corner.y + y);
    }
    return part;
}

Image PictureSizes::Scale(const Image& source, Vector2Int size) {
    Image target(size.x, size.y);
    const auto mean = [&](int x, int y) {
        const int left = x * source.Width / size.x, bottom = y * source.Height / size.y;
        // At least one source pixel, or enlarging would average nothing: from 2 to 4 wide, pixel 0
        // would span 0 to 0.
        const int right = std::max(left + 1, (x + 1) * source.Width / size.x);
        const int top = std::max(bottom + 1, (y + 1) * source.Height / size.y);
        Color sum{0, 0, 0, 0};
        for (int row = bottom; row < top; ++row) {
            for (int column = left; column < right; ++column) sum = sum + Color(source.At(column, row));
        }
        return Color32(sum * (1.0f / static_cast<float>((right - left) * (top - bottom))));
    };
    for (int y = 0; y < size.y; ++y) {
        for (int x = 0; x < size.x; ++x) target.At(x, y) = mean(x, y);
    }
    return target;
}

}
