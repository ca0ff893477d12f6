/*
 * Turns the camera's height into a value that glides between 0 and 1, keeping its side while the
 * height is between 320 and 350.
 */
#include "Framework/Pins/PinTweenManager.h"

#include <algorithm>
#include <cmath>

#include "Engine/Objects/Transform.h"
#include "Engine/Rendering/Camera.h"
#include "Engine/Tasks/FrameTime.h"

namespace Nimb::Framework {

namespace {

// Between the two it stays as it is.
constexpr float LowBelow = 320;
constexpr float HighAbove = 350;
constexpr float TweenDuration = 0.3f;

float HeightOf(const Camera& camera) { return camera.GetTransform().LocalPosition().y; }

}

// A start inside the band, such as 330, counts as high. The elapsed time starts full, so no tween
// runs at first.
PinTweenManager::PinTweenManager(const Camera& worldCamera)
    : _isHigh(HeightOf(worldCamera) > LowBelow),
      _tweenValue(_isHigh ? 1 : 0),
      _tweenFrom(_tweenValue),
      _tweenElapsed(TweenDuration),
      _worldCamera(worldCamera) {}

void PinTweenManager::Tick() {
    const float height = HeightOf(_worldCamera);
    if (_isHigh ? height < LowBelow : height > HighAbove) {
        _isHigh = !_isHigh;
        // Starting from the current value keeps a reversal halfway through from jumping.
        _tweenFrom = _tweenValue;
        _tweenElapsed = 0;
    }
    const float target = _isHigh ? 1 : 0;
    _tweenValue = std::lerp(_tweenFrom, target, std::min(_tweenElapsed / TweenDuration, 1.0f));
    // Added last, so the tick that switches sides still shows the old value.
    _tweenElapsed += Time::Delta();
}

}
