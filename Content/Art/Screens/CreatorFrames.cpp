/*
 * Paints two pictures of the same size pixel by pixel: a ring, and a row of gems. Draw gives the
 * lambda each pixel's place from the middle, y growing upwards, and stores the colour it returns.
 * Both use ringRadius, so the gems sit on the ring when one picture lies over the other.
 */
#include "Content/Art/Screens/CreatorFrames.h"

#include <algorithm>
#include <cmath>

#include "Engine/Core/Vector.h"

namespace Nimb::Content {

namespace {

constexpr int size = 192;
constexpr float ringRadius = 81, ringWidth = 17;

template <class Paint>
Image Draw(Paint paint) {
    Image image(size, size);
    for (int y = 0; y < size; ++y) {
        for (int x = 0; x < size; ++x) {
            constexpr float middle = size / 2.0f - 0.5f;
            image.At(x, y) = Color32(paint(Vector2{static_cast<float>(x) - middle, static_cast<float>(y) - middle}));
        }
    }
    return image;
}

}

Image DrawCreatorRing(Color color, Color darker) {
    return Draw([=](Vector2 place) {
        constexpr float edge = 2.5f;
        // Distances to both rims, negative beyond them. The ring spans 72.5 to 89.5, so at 80 they
        // are 9.5 and 7.5.
        const float outside = ringRadius + ringWidth / 2 - place.Length(), inside = ringWidth - outside;
        // The edge keeps it apart from what is as bright.
        Color ring =
            Lerp(Color::White, Lerp(darker, color, place.y / size + 0.6f), std::clamp(outside - edge, 0.0f, 1.0f));
        ring.a = std::clamp(std::min(outside, inside) + 0.5f, 0.0f, 1.0f);
        return ring;
    });
}

Image DrawCreatorGems(Color color, Color darker, int count) {
    return Draw([=](Vector2 place) {
        Color gems = darker;
        gems.a = 0;
        for (int i = 0; i < count; ++i) {
            // Three gems get the steps -1, 0 and 1; an even count would stand lopsided.
            const int step = i - count / 2;
            const float angle = Pi / 2 - static_cast<float>(step) * 0.44f;
            const Vector2 out{std::cos(angle), std::sin(angle)}, way = place - out * (ringRadius - 3);
            const float aside = Dot(way, Vector2{out.y, -out.x});
            // Falls from the gem's middle to 0 at its rim. The middle gem's tip lies at 78 + 17 =
            // 95, just within the picture's 95.5.
            const float depth = (step == 0 ? 17.0f : 14.0f) - std::abs(Dot(way, out)) - std::abs(aside) * 1.2f;
            if (depth <= 0) continue;
            const Color facet = Lerp(color, Color::White, aside < 0 ? 0.75f : 0.25f);
            gems = Lerp(darker, facet, std::clamp(depth - 4.5f, 0.0f, 1.0f));
            gems.a = std::min(depth, 1.0f);
        }
        return gems;
    });
}

}
