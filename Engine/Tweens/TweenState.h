#pragma once

#include <functional>
#include <optional>
#include <vector>

#include "Engine/Tweens/Tween.h"

namespace Nimb::Engine {

struct TweenState {
    void Advance(float seconds);
    // Shows the value at a time, runs what lies between on the way.
    void MoveTo(float time, Callbacks callbacks);
    void Kill();
    void Complete(Callbacks callbacks);
    void Goto(float time, PlayAfterwards play);

    float Total() const;
    bool IsEndless() const { return Loops == Tween::Endless; }
    // How far into the current loop, and the share of the way shown there.
    float TimeInLoop() const;
    float Shown() const;
    void Capture();
    void Run(const std::function<void()>& callback, Callbacks callbacks = Callbacks::Run) const;

    float LoopDuration = 0;
    float Delay = 0;
    int Loops = 1;
    LoopType Type = LoopType::Restart;
    Ease EaseKind = Ease::Unset;
    std::optional<Curve> EaseCurve;
    float TimeScale = 1;
    bool IsUnscaled = false;
    bool IsAutoKill = true;
    InternedText Id;
    std::optional<Handle<const Object>> Target;

    std::function<void()> CaptureStart;
    Tween::Apply Apply;
    std::function<float()> Distance;
    std::function<void()> Started, StepCompleted, Updated, Completed, Killed;

    // Below zero while the delay lasts.
    float Position = 0;
    bool IsCaptured = false;
    bool IsPlaying = true;
    bool IsBackwards = false;
    bool IsComplete = false;
    bool IsKilled = false;
    // Moved by its sequence instead of the frame loop.
    bool IsPart = false;
};

}
