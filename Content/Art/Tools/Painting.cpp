/*
 * Paints by asking a distance function about the centre of each pixel, in metres, and laying ink
 * over what is there by how much of the pixel the shape covers. Fill and FillNear both end in
 * Cover, so later shapes lie over earlier ones and the order of calls matters. Shapes supplies the
 * distances, and the noise functions give repeatable variation to whoever paints or tints.
 */
#include "Content/Art/Tools/Painting.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace Nimb::Content {

namespace {

// The top byte of the ink plays no part here; the opacity comes from the caller.
Color ColorOf(Ink ink, float alpha) {
    const auto part = [&](int shift) { return static_cast<float>(ink >> shift & 255) / 255; };
    return {part(16), part(8), part(0), alpha};
}

// What is painted thinly over nothing keeps its own colour.
Color Over(Color paint, Color ground) {
    // Colours are not multiplied by their alpha, so they are weighed by their share of the result.
    // Paint of 0.5 over ground of 0.5 gives an alpha of 0.75, of which the paint has two thirds.
    const float alpha = paint.a + ground.a * (1 - paint.a);
    // Also keeps the division below from dividing by zero.
    if (alpha <= 0) return ground;
    const float share = paint.a / alpha;
    const auto mix = [&](float a, float b) { return a * share + b * (1 - share); };
    return {mix(paint.r, ground.r), mix(paint.g, ground.g), mix(paint.b, ground.b), alpha};
}

}

Painting::Painting(int pixels, float meters, Ink ground)
    : _image(pixels, pixels, Color32(ColorOf(ground, 0))), _meters(meters) {}

// Takes the middle of the pixel. With 4 pixels over 8 metres a step is 2, so the columns lie at
// -3, -1, 1 and 3.
Vector2 Painting::PlaceOf(int x, int y) const {
    const float step = _meters / static_cast<float>(_image.Width);
    return {(static_cast<float>(x) + 0.5f) * step - _meters / 2, (static_cast<float>(y) + 0.5f) * step - _meters / 2};
}

void Painting::Cover(int x, int y, Ink ink, float distance, float opacity, float edge) {
    // Half covered on the outline itself, fully from half an edge within, not at all from half an
    // edge outside. With an edge of 0.2, a distance of 0.05 covers a quarter.
    const float cover = std::clamp(0.5f - distance / edge, 0.0f, 1.0f) * opacity;
    if (cover <= 0) return;
    Color32& pixel = _image.At(x, y);
    pixel = Color32(Over(ColorOf(ink, cover), Color(pixel)));
}

Painting& Painting::Fill(Ink ink, Distance distance, float opacity, float softness) {
    const float edge = std::max(softness, _meters / static_cast<float>(_image.Width));
    for (int y = 0; y < _image.Height; ++y) {
        for (int x = 0; x < _image.Width; ++x) Cover(x, y, ink, distance(PlaceOf(x, y)), opacity, edge);
    }
    return *this;
}

Painting& Painting::FillNear(Ink ink, Vector2 middle, float reach, Distance distance) {
    const float scale = static_cast<float>(_image.Width) / _meters;
    // Places beyond the picture land on its border pixels, which are then tested by their true
    // distance like the others. The reach must take in the whole shape and its soft edge, or it is
    // cut off in a square.
    const auto pixel = [&](float place) {
        return std::clamp(static_cast<int>((place + _meters / 2) * scale), 0, _image.Width - 1);
    };
    for (int y = pixel(middle.y - reach); y <= pixel(middle.y + reach); ++y) {
        for (int x = pixel(middle.x - reach); x <= pixel(middle.x + reach); ++x)
            Cover(x, y, ink, distance(PlaceOf(x, y)), 1, 1 / scale);
    }
    return *this;
}

Painting& Painting::Tint(FunctionRef<Color(Vector2 place, Color before)> change) {
    for (int y = 0; y < _image.Height; ++y) {
        for (int x = 0; x < _image.Width; ++x) {
            Color32& pixel = _image.At(x, y);
            pixel = Color32(change(PlaceOf(x, y), Color(pixel)));
        }
    }
    return *this;
}

float Shapes::Circle(Vector2 place, Vector2 center, float radius) { return (place - center).Length() - radius; }

float Shapes::Box(Vector2 place, Vector2 center, Vector2 halfSize, float rounding) {
    const Vector2 from = place - center;
    // Measured from a box that is smaller by the rounding on each side; taking the rounding off
    // again at the end brings the straight sides back to their place.
    const Vector2 beyond{std::abs(from.x) - halfSize.x + rounding, std::abs(from.y) - halfSize.y + rounding};
    const Vector2 outside{std::max(beyond.x, 0.0f), std::max(beyond.y, 0.0f)};
    // Outside, the way to the nearest side or corner; inside, the negative way to the nearest
    // side. For half sizes 2 and 1 without rounding, (3, 0) gives 1 and the middle gives -1.
    return outside.Length() + std::min(std::max(beyond.x, beyond.y), 0.0f) - rounding;
}

float Shapes::Line(Vector2 place, Vector2 from, Vector2 to, float halfWidth) {
    const Vector2 way = to - from, reached = place - from;
    // How far along the line the nearest point lies, held between its ends, which makes them
    // round. The two ends must differ, as their squared distance is the divisor.
    const float share = std::clamp((reached.x * way.x + reached.y * way.y) / way.SquaredLength(), 0.0f, 1.0f);
    return (reached - way * share).Length() - halfWidth;
}

float Shapes::Arc(Vector2 place, Vector2 center, float radius, float from, float to, float halfWidth) {
    const Vector2 way = place - center;
    constexpr float degrees = 180 / std::numbers::pi_v<float>;
    float angle = std::atan2(way.y, way.x) * degrees;
    // Angles come as -180 to 180. One turn more lets an arc cross that seam: from 90 to 270, a
    // place at -100 counts as 260. This needs a start between -180 and 180.
    if (angle < from) angle += 360;
    const float nearest = std::clamp(angle, from, to) / degrees;
    const Vector2 onArc = center + Vector2{std::cos(nearest), std::sin(nearest)} * radius;
    return (place - onArc).Length() - halfWidth;
}

float Speckle(int x, int y, int seed) {
    auto mixed = static_cast<std::uint32_t>(x * 374761393 + y * 668265263 + seed * 1274126177);
    mixed = (mixed ^ mixed >> 13) * 1274126177u;
    // Sixteen bits over 65536, so 0 can come out but 1 cannot.
    return static_cast<float>((mixed ^ mixed >> 16) & 0xFFFF) / 65536;
}

float SoftNoise(Vector2 place, int period, int seed) {
    const float left = std::floor(place.x), bottom = std::floor(place.y);
    const auto at = [&](int x, int y) {
        // The second remainder lifts negative numbers: with a period of 4, -1 becomes 3. Column 4
        // equals column 0, so tiles meet without a seam. The period must be above zero.
        const auto wrap = [&](float whole, int step) {
            return ((static_cast<int>(whole) + step) % period + period) % period;
        };
        return Speckle(wrap(left, x), wrap(bottom, y), seed);
    };
    // Level at both ends, so no crease shows at whole places; 0.25 becomes about 0.16.
    const auto smooth = [](float share) { return share * share * (3 - 2 * share); };
    const float x = smooth(place.x - left), y = smooth(place.y - bottom);
    const float low = at(0, 0) + (at(1, 0) - at(0, 0)) * x;
    const float high = at(0, 1) + (at(1, 1) - at(0, 1)) * x;
    return low + (high - low) * y;
}

}
