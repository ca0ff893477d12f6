/*
 * Moves one tween along its time line and shows the matching value. Advance turns a frame step
 * into a new time, and MoveTo clamps it, applies the eased share and runs the callbacks; Goto and
 * Complete go through MoveTo as well. Callbacks may kill, pause or replay the tween, so the flags
 * are set before them and read again afterwards.
 */
#include "Engine/Tweens/TweenState.h"

#include <algorithm>
#include <cmath>
#include <limits>

#include "Engine/Core/Log.h"

namespace Nimb::Engine {

float TweenState::Total() const {
    return IsEndless() ? std::numeric_limits<float>::infinity() : LoopDuration * static_cast<float>(Loops);
}

float TweenState::TimeInLoop() const {
    if (LoopDuration <= 0) return 0;
    const float position = std::max(Position, 0.0f);
    // Without this, fmod would give 0 at the very end and the tween would jump back to its start.
    if (position >= Total()) return LoopDuration;
    return std::fmod(position, LoopDuration);
}

float TweenState::Shown() const {
    float share = LoopDuration <= 0 ? (Position >= 0 ? 1.0f : 0.0f) : TimeInLoop() / LoopDuration;
    if (Type == LoopType::Yoyo && LoopDuration > 0) {
        // At the end the plain division counts one loop too many. Two loops of 2 seconds at
        // Position 4 give 4 / 2 = 2, but the last loop is number 1, which is odd, so the share 1
        // turns into 0.
        const int loop = Position >= Total() ? Loops - 1 : static_cast<int>(std::max(Position, 0.0f) / LoopDuration);
        if (loop % 2 == 1) share = 1 - share;
    }
    return share;
}

void TweenState::Run(const std::function<void()>& callback, Callbacks callbacks) const {
    if (callback && callbacks == Callbacks::Run) RunLogged(callback);
}

void TweenState::Capture() {
    if (std::exchange(IsCaptured, true)) return;
    if (Distance) {
        // With a Distance the duration holds a speed until now: 10 units at speed 5 take 2
        // seconds.
        const float speed = LoopDuration;
        LoopDuration = speed > 0 ? Distance() / speed : 0;
    }
    if (CaptureStart) CaptureStart();
    Run(Started);
}

void TweenState::Advance(float seconds) {
    if (!IsPlaying || IsKilled) return;
    const float step = seconds * TimeScale;
    MoveTo(IsBackwards ? Position - step : Position + step, Callbacks::Run);
}

void TweenState::MoveTo(float time, Callbacks callbacks) {
    if (Target && !*Target) return Kill();
    // The end of a delay is the start of the way, so what is left of the step counts there.
    if (!IsBackwards && time < 0) {
        Position = time;
        return;
    }
    Capture();
    const auto loopsBefore = LoopDuration > 0 ? std::floor(std::max(Position, 0.0f) / LoopDuration) : 0.0f;
    Position = std::clamp(time, 0.0f, Total());
    const float shown = Shown();
    // The ends skip the ease, so the tween lands exactly on 0 or 1 whatever the curve gives there.
    Apply(shown <= 0 || shown >= 1 ? std::round(shown)
          : EaseCurve              ? EaseCurve->Evaluate(shown)
                                   : Evaluate(EaseKind, shown));
    Run(Updated, callbacks);
    if (IsKilled) return;
    const bool hasEnded = !IsBackwards && Position >= Total();
    const auto loopsNow = LoopDuration > 0 ? std::floor(Position / LoopDuration) : 1.0f;
    if (!IsBackwards && loopsNow > loopsBefore) Run(StepCompleted, callbacks);
    IsComplete = Position >= Total();
    if (IsBackwards && Position <= 0) IsPlaying = false;
    if (!hasEnded || !IsPlaying) return;
    // Cleared before Completed, so that a callback which plays the tween again keeps it from being
    // killed below.
    IsPlaying = false;
    Run(Completed, callbacks);
    if (IsAutoKill && !IsPart && !IsPlaying) Kill();
}

void TweenState::Goto(float time, PlayAfterwards play) {
    // While this is false, MoveTo returns before Completed and the automatic kill.
    IsPlaying = false;
    MoveTo(std::max(time, 0.0f), Callbacks::Skipped);
    IsPlaying = play == PlayAfterwards::Yes && !IsComplete && !IsKilled;
}

void TweenState::Complete(Callbacks callbacks) {
    // One that was kept at its end has nothing left to complete.
    if (IsKilled || (IsComplete && !IsPlaying && !IsAutoKill)) return;
    IsBackwards = false;
    IsPlaying = true;
    if (IsEndless()) {
        Position = std::max(Position, 0.0f);
        MoveTo((std::floor(Position / LoopDuration) + 1) * LoopDuration, callbacks);
        IsPlaying = false;
        if (IsAutoKill) Kill();
    } else {
        MoveTo(Total(), callbacks);
    }
}

void TweenState::Kill() {
    if (std::exchange(IsKilled, true)) return;
    IsPlaying = false;
    Run(Killed);
}

}
