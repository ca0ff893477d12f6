/*
 * Draws a round medal with a white rim, a star and an optional row of dots, all from distances to
 * each pixel's centre. The largest distance wins, which joins the white shapes, and clamping it to
 * 0 to 1 gives them soft edges.
 */
#include "Content/Art/Icons/Medal.h"

#include <algorithm>
#include <cmath>

#include "Engine/Core/Vector.h"

namespace Nimb::Content {

Image DrawMedal(Color plate, int dots) {
    constexpr int size = 96;
    // The star makes room for the dots.
    const float middle = dots > 0 ? 7 : 0, radius = dots > 0 ? 17 : 21;
    Image image(size, size);
    for (int y = 0; y < size; ++y) {
        for (int x = 0; x < size; ++x) {
            const Vector2 way{static_cast<float>(x) + 0.5f - size / 2, static_cast<float>(y) + 0.5f - size / 2};
            const Vector2 fromStar = way - Vector2{0, middle};
            // This is 1 towards each of five tips and -1 halfway between, so a radius of 21 swings
            // between about 29 and 13.
            const float tip = std::cos((std::atan2(fromStar.y, fromStar.x) - Pi / 2) * 5);
            float white = std::max(radius * (1 + tip * 0.38f) - fromStar.Length(), way.Length() - 40);
            for (int dot = 0; dot < dots; ++dot) {
                // Centres the row: three dots lie at -14, 0 and 14, two at -7 and 7. Up to four
                // stay clear of the rim, which starts at 40.
                const Vector2 place{(static_cast<float>(dot) - static_cast<float>(dots - 1) / 2) * 14, -25};
                white = std::max(white, 5 - (way - place).Length());
            }
            Color color = Lerp(plate, Color::White, std::clamp(white, 0.0f, 1.0f));
            color.a = std::clamp(size / 2 - 0.5f - way.Length(), 0.0f, 1.0f);
            image.At(x, y) = Color32(color);
        }
    }
    return image;
}

}
