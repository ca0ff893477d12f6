/*
 * Counts a blend down from its duration to give the progress, and picks easing curves by type.
 */
#include "World/Camera/Mixing/BlendTimer.h"

#include "Engine/Core/Errors.h"

namespace Nimb::Game {

float BlendTimer::Update(float deltaTime) {
    if (IsInvalid()) return 0;
    _timeLeft -= deltaTime;
    // With a duration of 2 and 0.5 left, the progress is 0.75.
    if (_timeLeft > 0) return 1 - _timeLeft / Duration;
    // Exactly zero, since Running compares with 0 and would take a time below it for a blend still
    // under way.
    _timeLeft = 0;
    return 1;
}

bool BlendTimer::TryRestart() {
    if (IsInvalid()) return false;
    _timeLeft = Duration;
    return true;
}

BlendEaseMethod CameraArmTweenerUtils::ToMethod(CameraBlendingEaseType easeType) {
    switch (easeType) {
        case CameraBlendingEaseType::Linear: return [](float t) { return t; };
        case CameraBlendingEaseType::EaseInQuad: return [](float t) { return t * t; };
        case CameraBlendingEaseType::EaseOutQuad: return [](float t) { return t * (2 - t); };
        case CameraBlendingEaseType::EaseInOutQuad:
            return [](float t) { return t < 0.5f ? 2 * t * t : 1 - 2 * (1 - t) * (1 - t); };
    }
    throw ArgumentOutOfRangeException("thiz");
}

}
