/*
 * Holds the parts that season pictures are put together from: two trees for models, and the means
 * to lay images over each other and to set a word beside a sign. DrawTitle draws the white letters
 * first, derives their coloured edge from how much they cover, and pastes sign and word into one
 * clear image.
 */
#include "Content/Art/Icons/PictureParts.h"

#include <algorithm>
#include <cmath>

#include "Content/Art/Tools/Inks.h"
#include "Engine/Core/Text.h"
#include "Engine/Interface/Font.h"
#include "Engine/Interface/FontFace.h"

namespace Nimb::Content {

void PictureParts::AddSnowyTree(Model& model, Vector3 place, float scale) {
    const Model::Placed placed(model, place, {}, scale);
    model.Cylinder({}, 0.4f, 1, 6, Inks::Trunk);
    for (int i = 0; i < 3; ++i) {
        // Three tiers start at 0.8, 2.4 and 4, with radii of 2.2, 1.7 and 1.2. The snow begins
        // 0.05 below the top of its tier and is wider there, so it hangs over the edge without a
        // gap.
        const float y = 0.8f + static_cast<float>(i) * 1.6f, radius = 2.2f - static_cast<float>(i) * 0.5f;
        model.Cone({0, y, 0}, radius, radius * 0.6f, 0.9f, 7, Inks::Pine)
            .Cone({0, y + 0.85f, 0}, radius * 0.72f, 0.2f, 1, 7, 0xF4FAFF);
    }
}

void PictureParts::AddAutumnTree(Model& model, Vector3 place) {
    const Model::Placed placed(model, place);
    model.Cylinder({}, 0.5f, 2.4f, 6, Inks::Trunk);
    model.Ball({0, 4.2f, 0}, {2.5f, 2.3f, 2.5f}, 0xE8833A, 1, 0.08f)
        .Ball({-1.6f, 3.2f, 1}, {1.4f, 1.2f, 1.4f}, 0xD9603A, 1, 0.08f);
}

Color PictureParts::ColorOf(Ink ink) {
    return Color32(static_cast<std::uint8_t>(ink >> 16), static_cast<std::uint8_t>(ink >> 8),
                   static_cast<std::uint8_t>(ink));
}

void PictureParts::Paste(Image& image, const Image& part, int left, int bottom) {
    // Both loops run only over what the two images share, so a part may stick out on any side.
    // With left at -6 the first column taken is 6.
    for (int y = std::max(0, -bottom); y < std::min(part.Height, image.Height - bottom); ++y) {
        for (int x = std::max(0, -left); x < std::min(part.Width, image.Width - left); ++x) {
            const Color above = part.At(x, y);
            Color32& pixel = image.At(left + x, bottom + y);
            const Color below = pixel;
            // Half cover over half cover gives 0.5 + 0.5 * 0.5 = 0.75, stored as 191. The colours
            // are weighted by their share and divided by the sum, so that a clear background does
            // not darken them. Where both are clear there is nothing to divide by, and the pixel
            // stays.
            const float alpha = above.a + below.a * (1 - above.a);
            if (alpha > 0) {
                pixel = Color32((above * above.a + below * (below.a * (1 - above.a))) * (1 / alpha));
                pixel.a = static_cast<std::uint8_t>(std::lround(alpha * 255));
            }
        }
    }
}

namespace {

Image DrawLetters(std::u16string_view word) {
    constexpr int size = 96, baseLine = 34, rim = 6;
    Image letters(460, 130, Color32(0, 0, 0, 0));
    // Starts a little inside the image, which leaves room for the edge of the first letter.
    float pen = rim;
    for (int i = 0; i < std::ssize(word); ++i) {
        const FontFace& face = FindFontFace(Font::Default(), FontWeight::Bold, word[static_cast<std::size_t>(i)]);
        std::vector<ShapedGlyph> glyphs;
        // Takes one UTF-16 unit at a time, so neighbouring letters do not influence each other,
        // and a letter has to fit into one unit.
        face.Shape(word, i, i + 1, glyphs);
        const GlyphPicture letter = face.Draw(glyphs.front().Glyph, size);
        PictureParts::Paste(letters, letter.Coverage, static_cast<int>(pen) + letter.Left, baseLine + letter.Bottom);
        // The advance is a share of the size: 0.5 moves the pen by 48 pixels. A word too long for
        // the image is cut off by Paste.
        pen += glyphs.front().Advance * size;
    }
    return letters;
}

// How much of a place is covered once all letters are wider by so many pixels.
float CoverAround(const Image& letters, int x, int y, int rim) {
    float cover = 0;
    for (int row = std::max(0, y - rim); row <= std::min(letters.Height - 1, y + rim); ++row) {
        for (int column = std::max(0, x - rim); column <= std::min(letters.Width - 1, x + rim); ++column) {
            const float way = std::hypot(static_cast<float>(column - x), static_cast<float>(row - y));
            // Full up to one pixel before the rim, then fading. With a rim of 5, a letter pixel 4
            // away counts fully, one 4.5 away by half and one 5 away not at all.
            const float reach = std::clamp(static_cast<float>(rim) - way, 0.0f, 1.0f);
            cover = std::max(cover, Color(letters.At(column, row)).a * reach);
        }
    }
    return cover;
}

}

Image PictureParts::DrawTitle(const Image& sign, std::string_view word, Ink edge) {
    const Image letters = DrawLetters(ToUtf16(word));
    const Color dark = ColorOf(edge);
    Image edged(letters.Width, letters.Height);
    for (int y = 0; y < edged.Height; ++y) {
        for (int x = 0; x < edged.Width; ++x) {
            const float inside = Color(letters.At(x, y)).a;
            // The letter's own cover chooses between edge and white, and the widened cover gives
            // the alpha, so the edge also lies under the soft borders of the letters.
            edged.At(x, y) = Color32(Lerp(dark, Color::White, inside).WithAlpha(CoverAround(letters, x, y, 5)));
        }
    }
    Image title(sign.Width + edged.Width + 16, edged.Height, Color32(0, 0, 0, 0));
    // A sign 124 high stands 3 pixels above the bottom of the 130 high title.
    Paste(title, sign, 0, (title.Height - sign.Height) / 2);
    Paste(title, edged, sign.Width + 16, 0);
    return title;
}

}
