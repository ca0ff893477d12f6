#pragma once

#include <optional>

#include "Engine/Tweens/Tween.h"
#include "Framework/Pipeline/Fwd.h"

namespace Nimb::Framework {

// A number that runs to its next value rather than jump there. The first one stands at once.
template <class T>
class TweenedNumber {
public:
    // Shows a step and returns from where the next run would start.
    using Show = std::function<T(T step)>;

    TweenedNumber() = default;
    TweenedNumber(const TweenedNumber&) = delete;
    TweenedNumber& operator=(const TweenedNumber&) = delete;
    ~TweenedNumber() { _tween.Kill(); }

    // False when it stands already and has to move.
    bool TryBegin(T value) {
        if (_currentValue) return false;
        _currentValue = value;
        return true;
    }
    void MoveTo(T value, float duration, const Object& widget, Show show) {
        _tween.Kill();
        const auto step = [this, show = std::move(show)](T at) { _currentValue = show(at); };
        _tween = TweenValue<T>([this] { return *_currentValue; }, step, value, duration);
        _tween.SetEase(Ease::Linear).SetTarget(widget);
    }
    // At the value that it runs to. The next one is a first one again.
    void Finish() {
        _tween.Complete();
        _currentValue.reset();
    }

private:
    std::optional<T> _currentValue;
    Tween _tween;
};

}
