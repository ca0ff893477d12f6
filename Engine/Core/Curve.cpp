/*
 * Evaluates keyframe curves and colour gradients at a given time. The constructors sort the keys
 * once, and Sample relies on that order for its binary search. It finds the two neighbouring keys
 * and leaves the blending to its caller: a cubic for curves, straight lines for gradients.
 */
#include "Engine/Core/Curve.h"

#include <algorithm>
#include <cmath>

#include "Engine/Core/Vector.h"

namespace Nimb::Engine {

namespace {

template <class Key>
void SortByTime(std::vector<Key>& keys) {
    // Stable, so keys of the same time keep the order they were given in, and the last of them
    // counts from that time on.
    std::ranges::stable_sort(keys, {}, &Key::Time);
}

float Hermite(const CurveKey& from, const CurveKey& to, float time) {
    const float span = to.Time - from.Time;
    // A level tangent without end is a step.
    if (std::isinf(from.OutTangent) || std::isinf(to.InTangent)) return from.Value;
    const float t = (time - from.Time) / span;
    const float t2 = t * t;
    const float t3 = t2 * t;
    // Tangents are slopes per unit of time, while t runs from 0 to 1, hence the factor span. Level
    // tangents between (0, 0) and (2, 10) give 5 at time 1, where t is 0.5.
    return (2 * t3 - 3 * t2 + 1) * from.Value + (t3 - 2 * t2 + t) * from.OutTangent * span +
           (3 * t2 - 2 * t3) * to.Value + (t3 - t2) * to.InTangent * span;
}

// Finds the keys on both sides of a time and blends them; the ends go on for ever.
template <class Value, class Key, class Blend>
Value Sample(const std::vector<Key>& keys, float time, Value Key::* value, Value fallback, Blend blend) {
    if (keys.empty()) return fallback;
    // The first key later than the time. Past the two checks below, from.Time <= time < to.Time
    // holds, so the blends never divide by zero.
    const auto after = std::ranges::upper_bound(keys, time, {}, &Key::Time);
    if (after == keys.begin()) return keys.front().*value;
    if (after == keys.end()) return keys.back().*value;
    return blend(*(after - 1), *after);
}

template <class Key>
float Weight(const Key& from, const Key& to, float time) {
    return (time - from.Time) / (to.Time - from.Time);
}

}

Curve::Curve(std::vector<CurveKey> keys) : _keys(std::move(keys)) { SortByTime(_keys); }

Curve Curve::Linear(float startTime, float startValue, float endTime, float endValue) {
    // The same slope at both ends makes the cubic a straight line: (0, 0) to (2, 10) has slope 5.
    // Equal times would divide by zero and get a level slope instead.
    const float slope = endTime == startTime ? 0 : (endValue - startValue) / (endTime - startTime);
    return Curve({{startTime, startValue, slope, slope}, {endTime, endValue, slope, slope}});
}

Curve Curve::EaseInOut(float startTime, float startValue, float endTime, float endValue) {
    return Curve({{startTime, startValue, 0, 0}, {endTime, endValue, 0, 0}});
}

float Curve::Evaluate(float time) const {
    return Sample(_keys, time, &CurveKey::Value, 0.0f,
                  [time](const CurveKey& from, const CurveKey& to) { return Hermite(from, to, time); });
}

float Curve::Duration() const { return _keys.empty() ? 0 : _keys.back().Time; }

Gradient::Gradient(std::vector<ColorKey> colors, std::vector<AlphaKey> alphas)
    : _colors(std::move(colors)), _alphas(std::move(alphas)) {
    SortByTime(_colors);
    SortByTime(_alphas);
}

Color Gradient::Evaluate(float time) const {
    const Color color = Sample(_colors, time, &ColorKey::Color, Color::White, [time](const auto& from, const auto& to) {
        return Lerp(from.Color, to.Color, Weight(from, to, time));
    });
    const float alpha = Sample(_alphas, time, &AlphaKey::Alpha, 1.0f, [time](const auto& from, const auto& to) {
        return Lerp(from.Alpha, to.Alpha, Weight(from, to, time));
    });
    // The alpha inside a colour key is dropped; only the alpha keys count. Without keys the result
    // is opaque white.
    return color.WithAlpha(alpha);
}

}
