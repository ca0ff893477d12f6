/*
 * Steps the living tweens with the frame loop, while a Tween is only a handle to shared state.
 * Making a tween puts its state on the list, which keeps it alive even when no handle is left.
 * Killed states stay on the list until the sweep after a step, so loops can go by index while
 * callbacks make or kill tweens. The functions in Tweens work on the same list by target or id.
 */
#include "Engine/Tweens/Tween.h"

#include <algorithm>
#include <cmath>
#include <vector>

#include "Engine/Core/Log.h"
#include "Engine/Frame/FrameLoop.h"
#include "Engine/Tasks/FrameTime.h"
#include "Engine/Tweens/TweenState.h"

namespace Nimb::Engine {

namespace {

class TweenList {
public:
    static TweenList& Instance() {
        static TweenList list;
        return list;
    }

    void Add(std::shared_ptr<TweenState> tween) {
        // Subscribes with the first tween, so without tweens the loop has nothing to call.
        if (!_tick) _tick = FrameLoop::On(FrameLoop::Step::Tweens).Subscribe([this] { Advance(); });
        _tweens.push_back(std::move(tween));
    }
    template <class Visit>
    int ForEach(Visit visit) {
        int count = 0;
        for (std::size_t i = 0; i < _tweens.size(); ++i) {
            // A copy, because the visitor may run callbacks that make tweens and so move the
            // vector's storage. The size is read anew each time, so those tweens are visited too.
            const auto tween = _tweens[i];
            if (!tween->IsKilled && visit(*tween)) ++count;
        }
        return count;
    }
    std::size_t Count() const {
        return static_cast<std::size_t>(std::ranges::count(_tweens, false, &TweenState::IsKilled));
    }

private:
    void Advance() {
        // Tweens made by callbacks begin with the next frame.
        const std::size_t count = _tweens.size();
        for (std::size_t i = 0; i < count; ++i) {
            TweenState& tween = *_tweens[i];
            // A part is moved by its sequence and would otherwise advance twice.
            if (tween.IsPart || tween.IsKilled) continue;
            // Comes before the test for playing, so paused tweens end with their target too. A
            // tween that was given no target passes.
            if (tween.Target && !*tween.Target) {
                tween.Kill();
            } else if (tween.IsPlaying) {
                // The step's own reference, as callbacks may make the list grow and move.
                const auto held = _tweens[i];
                RunLogged([&] { held->Advance(held->IsUnscaled ? Time::UnscaledDelta() : Time::Delta()); });
            }
        }
        std::erase_if(_tweens, [](const auto& tween) { return tween->IsKilled || tween->IsPart; });
    }

    std::vector<std::shared_ptr<TweenState>> _tweens;
    Subscription _tick;
};

}

Tween::Tween(float duration, std::function<void()> capture, Apply apply) : _state(std::make_shared<TweenState>()) {
    _state->LoopDuration = std::max(duration, 0.0f);
    _state->CaptureStart = std::move(capture);
    _state->Apply = std::move(apply);
    TweenList::Instance().Add(_state);
}

Tween& Tween::SetEase(Ease ease) {
    _state->EaseKind = ease;
    // Without this, a curve set earlier would remain beside the new ease.
    _state->EaseCurve.reset();
    return *this;
}
Tween& Tween::SetEase(Curve curve) {
    _state->EaseCurve = std::move(curve);
    return *this;
}
Tween& Tween::SetDelay(float seconds) {
    _state->Delay = std::max(seconds, 0.0f);
    // Time before the start is negative: a delay of 0.5 puts the position at -0.5. Once the start
    // was read, a new delay leaves the position alone until Restart.
    if (!_state->IsCaptured) _state->Position = -_state->Delay;
    return *this;
}
Tween& Tween::SetLoops(int count, LoopType type) {
    // Any negative count means endless, and 0 becomes 1.
    _state->Loops = count < 0 ? Endless : std::max(count, 1);
    _state->Type = type;
    return *this;
}
Tween& Tween::SetId(InternedText id) {
    _state->Id = id;
    return *this;
}
Tween& Tween::SetTarget(const Object& target) {
    _state->Target = Handle<const Object>(&target);
    return *this;
}
Tween& Tween::SetAutoKill(bool isKilledOnCompletion) {
    _state->IsAutoKill = isKilledOnCompletion;
    return *this;
}
Tween& Tween::SetTimeScale(float scale) {
    _state->TimeScale = scale;
    return *this;
}
Tween& Tween::SetUnscaled() {
    _state->IsUnscaled = true;
    return *this;
}
Tween& Tween::SetSpeedBased(std::function<float()> distance) {
    _state->Distance = std::move(distance);
    return *this;
}
Tween& Tween::OnStart(std::function<void()> callback) {
    _state->Started = std::move(callback);
    return *this;
}
Tween& Tween::OnStepComplete(std::function<void()> callback) {
    _state->StepCompleted = std::move(callback);
    return *this;
}
Tween& Tween::OnUpdate(std::function<void()> callback) {
    _state->Updated = std::move(callback);
    return *this;
}
Tween& Tween::OnComplete(std::function<void()> callback) {
    _state->Completed = std::move(callback);
    return *this;
}
Tween& Tween::OnKill(std::function<void()> callback) {
    _state->Killed = std::move(callback);
    return *this;
}

Tween& Tween::Play() {
    if (!IsActive()) return *this;
    // Backwards the end is position 0, forwards it is completion. Play leaves a tween that is
    // there standing; it takes Restart to run it again.
    const bool isAtEnd = _state->IsBackwards ? _state->IsCaptured && _state->Position <= 0 : _state->IsComplete;
    _state->IsPlaying = !isAtEnd;
    return *this;
}
Tween& Tween::PlayForward() {
    // The direction has to change first, since Play judges the end by it.
    if (IsActive()) _state->IsBackwards = false;
    return Play();
}
Tween& Tween::PlayBackwards() {
    if (!IsActive()) return *this;
    _state->IsBackwards = true;
    // Nothing to take back before the first step.
    _state->IsPlaying = _state->IsCaptured && _state->Position > 0;
    return *this;
}
Tween& Tween::Pause() {
    if (IsActive()) _state->IsPlaying = false;
    return *this;
}
Tween& Tween::Restart() {
    if (!IsActive()) return *this;
    Rewind();
    // Has to follow Rewind, which goes to 0 without the delay and stops the tween.
    _state->Position = -_state->Delay;
    _state->IsPlaying = true;
    return *this;
}
Tween& Tween::Rewind() {
    if (!IsActive()) return *this;
    // Before the first run no start value is known and nothing has changed, so there is nothing to
    // put back.
    if (_state->IsCaptured) _state->MoveTo(0, Callbacks::Skipped);
    _state->IsBackwards = false;
    _state->IsComplete = false;
    _state->IsPlaying = false;
    return *this;
}
Tween& Tween::Goto(float seconds, PlayAfterwards play) {
    if (IsActive()) _state->Goto(seconds, play);
    return *this;
}
void Tween::Complete(Callbacks callbacks) {
    // Keeps the state alive while its callbacks run, since they may drop or reassign this handle.
    const auto held = _state;
    if (held) held->Complete(callbacks);
}
void Tween::Kill() {
    const auto held = _state;
    if (held) held->Kill();
}

bool Tween::IsActive() const { return _state && !_state->IsKilled; }
bool Tween::IsPlaying() const { return IsActive() && _state->IsPlaying; }
// Does not ask whether the tween is active, so it can still tell after a kill that the tween had
// finished.
bool Tween::IsComplete() const { return _state && _state->IsComplete; }
bool Tween::IsBackwards() const { return _state && _state->IsBackwards; }
const Object* Tween::Target() const { return _state && _state->Target ? _state->Target->Get() : nullptr; }
float Tween::Delay() const { return _state ? _state->Delay : 0; }
float Tween::Duration() const { return _state ? _state->Total() : 0; }
float Tween::LoopDuration() const { return _state ? _state->LoopDuration : 0; }
float Tween::Elapsed() const { return _state ? _state->TimeInLoop() : 0; }

void Tweens::KillAll() {
    // Tweens made by the callbacks of a kill are reached and killed as well.
    TweenList::Instance().ForEach([](TweenState& tween) { return tween.Kill(), true; });
}

int Tweens::Kill(const Object& target, Callbacks completeFirst) {
    return TweenList::Instance().ForEach([&](TweenState& tween) {
        if (!tween.Target || !(*tween.Target == &target)) return false;
        // Completing does not kill a tween that has auto kill turned off, so the kill follows in
        // either case.
        if (completeFirst == Callbacks::Run) tween.Complete(Callbacks::Run);
        tween.Kill();
        return true;
    });
}

int Tweens::Kill(InternedText id) {
    // The kill runs only on a match, and the comma makes it count.
    return TweenList::Instance().ForEach([&](TweenState& tween) { return tween.Id == id && (tween.Kill(), true); });
}

// The result also counts tweens that were already complete but kept.
int Tweens::Complete(const Object& target) {
    return TweenList::Instance().ForEach([&](TweenState& tween) {
        if (!tween.Target || !(*tween.Target == &target)) return false;
        tween.Complete(Callbacks::Run);
        return true;
    });
}

int Tweens::Goto(const Object& target, float seconds, PlayAfterwards play) {
    return TweenList::Instance().ForEach([&](TweenState& tween) {
        if (!tween.Target || !(*tween.Target == &target)) return false;
        tween.Goto(seconds, play);
        return true;
    });
}

std::size_t Tweens::Count() { return TweenList::Instance().Count(); }

}
