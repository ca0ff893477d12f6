/*
 * Turns the name or number of an ease into a function from progress to weight.
 */
#include "Features/Dialogues/Cameras/EasingFunction.h"

#include <cmath>

#include "Engine/Core/EnumNames.h"
#include "Engine/Core/Errors.h"
#include "Engine/Core/Vector.h"
#include "Engine/Tweens/Ease.h"

namespace Nimb::Game {

namespace {

// Runs from 0 to 1 but overshoots, with about 1.05 at 0.5. Progress must not exceed 1, or pow gets
// a negative base and returns NaN.
float Spring(float progress) {
    const float rest = 1 - progress;
    const float swing = std::sin(progress * Pi * (0.2f + 2.5f * progress * progress * progress));
    return (swing * std::pow(rest, 2.2f) + progress) * (1 + 1.2f * rest);
}

}

BlendEaseMethod ParseEasing(std::string_view text) {
    const auto easing = ParseEnum<EasingFunction>(text);
    // A number can parse without belonging to a declared value.
    if (!easing || !IsDeclared(*easing)) throw ArgumentException("There is no ease " + std::string(text));
    if (*easing == EasingFunction::Spring) return &Spring;
    const std::string name = EnumName(*easing);
    // EaseOutCubic becomes OutCubic, and Linear stays. Each value but Spring needs its counterpart
    // in Ease, as the result is dereferenced unchecked.
    const Ease ease = *ParseEnum<Ease>(name.starts_with("Ease") ? name.substr(4) : name);
    return [ease](float progress) { return Evaluate(ease, progress); };
}

}
