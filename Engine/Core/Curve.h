#pragma once

#include <vector>

#include "Engine/Core/Color.h"

namespace Nimb::Engine {

struct CurveKey {
    float Time = 0;
    float Value = 0;
    float InTangent = 0;
    float OutTangent = 0;

    bool operator==(const CurveKey&) const = default;
};

// Cubic between its keys, constant outside of them.
class Curve {
public:
    Curve() = default;
    // The keys are put in the order of their times.
    explicit Curve(std::vector<CurveKey> keys);
    static Curve Linear(float startTime, float startValue, float endTime, float endValue);
    // Leaves and arrives level.
    static Curve EaseInOut(float startTime, float startValue, float endTime, float endValue);

    const std::vector<CurveKey>& Keys() const { return _keys; }
    float Evaluate(float time) const;
    // The time of the last key.
    float Duration() const;

    bool operator==(const Curve&) const = default;

private:
    std::vector<CurveKey> _keys;
};

struct ColorKey {
    float Time = 0;
    Engine::Color Color;

    bool operator==(const ColorKey&) const = default;
};

struct AlphaKey {
    float Time = 0;
    float Alpha = 1;

    bool operator==(const AlphaKey&) const = default;
};

// Colours and alphas run between keys of their own.
class Gradient {
public:
    Gradient() = default;
    Gradient(std::vector<ColorKey> colors, std::vector<AlphaKey> alphas);

    const std::vector<ColorKey>& ColorKeys() const { return _colors; }
    const std::vector<AlphaKey>& AlphaKeys() const { return _alphas; }
    Color Evaluate(float time) const;

    bool operator==(const Gradient&) const = default;

private:
    std::vector<ColorKey> _colors;
    std::vector<AlphaKey> _alphas;
};

}
