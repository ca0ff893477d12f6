#pragma once

#include <functional>

#include "World/Camera/Fwd.h"

namespace Nimb::Game {

// How far a blend has come. Without a duration there is none.
class BlendTimer {
public:
    BlendTimer() = default;
    BlendTimer(float duration, float timeLeft) : Duration(duration), _timeLeft(timeLeft) {}
    static BlendTimer CreateActive(float duration) { return {duration, duration}; }
    static BlendTimer CreateInactive(float duration) { return {duration, 0}; }

    float Duration = 0;

    bool IsValid() const { return Duration != 0; }
    bool IsInvalid() const { return Duration == 0; }
    bool Running() const { return _timeLeft != 0; }
    // Gives the progress, from 0 to 1.
    float Update(float deltaTime);
    bool TryRestart();
    void Stop() { _timeLeft = 0; }

private:
    float _timeLeft = 0;
};

enum class CameraBlendingEaseType { Linear, EaseInQuad, EaseOutQuad, EaseInOutQuad };

using BlendEaseMethod = std::function<float(float progress)>;

namespace CameraArmTweenerUtils {

// Throws an ArgumentOutOfRangeException for any other value.
BlendEaseMethod ToMethod(CameraBlendingEaseType easeType);

}

}
