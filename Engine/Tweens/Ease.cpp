/*
 * Turns a share of time into a share of the way. Each family is written once, in the form that
 * begins slowly, and Evaluate gets the other two forms by mirroring or halving it. Unset, Linear
 * and input at or beyond the ends are settled before a shape runs.
 */
#include "Engine/Tweens/Ease.h"

#include <cmath>
#include <numbers>

namespace Nimb::Engine {

namespace {

using Shape = float (*)(float);

constexpr float pi = std::numbers::pi_v<float>;

float Sine(float t) { return 1 - std::cos(t * pi / 2); }
template <int Power>
float Pow(float t) {
    float result = t;
    for (int i = 1; i < Power; ++i) result *= t;
    return result;
}
float Expo(float t) { return std::pow(2.0f, 10 * (t - 1)); }
float Circ(float t) { return 1 - std::sqrt(1 - t * t); }
float Elastic(float t) { return -std::pow(2.0f, 10 * (t - 1)) * std::sin((t - 1.075f) * 2 * pi / 0.3f); }
float Back(float t) { return t * t * (2.70158f * t - 1.70158f); }
float Bounce(float t) {
    // Four arcs, seen from the end.
    float s = 1 - t;
    constexpr float height = 7.5625f;
    constexpr float width = 2.75f;
    // 7.5625 is 2.75 squared, so this arc comes down to exactly 0 at s = 1 / 2.75, where the next
    // one begins.
    if (s < 1 / width) return 1 - height * s * s;
    if (s < 2 / width) return 1 - (height * (s - 1.5f / width) * (s - 1.5f / width) + 0.75f);
    if (s < 2.5f / width) return 1 - (height * (s - 2.25f / width) * (s - 2.25f / width) + 0.9375f);
    return 1 - (height * (s - 2.625f / width) * (s - 2.625f / width) + 0.984375f);
}

// In the order of the enumeration, three eases each.
constexpr Shape shapes[] = {Sine, Pow<2>, Pow<3>, Pow<4>, Pow<5>, Expo, Circ, Elastic, Back, Bounce};

}

float Evaluate(Ease ease, float t) {
    if (ease == Ease::Unset) ease = Ease::OutQuad;
    // The shapes need not hit the ends themselves: Expo(0) is 2^-10, not 0.
    if (ease == Ease::Linear || t <= 0 || t >= 1) return t <= 0 ? 0 : t >= 1 ? 1 : t;
    // OutCubic lies 7 places after InSine: 7 / 3 picks Pow<3> and 7 % 3 the mirrored case, so 0.5
    // gives 0.875.
    const int index = static_cast<int>(ease) - static_cast<int>(Ease::InSine);
    const Shape shape = shapes[index / 3];
    switch (index % 3) {
        case 0: return shape(t);
        case 1: return 1 - shape(1 - t);
        default: return t < 0.5f ? shape(2 * t) / 2 : 1 - shape(2 - 2 * t) / 2;
    }
}

}
