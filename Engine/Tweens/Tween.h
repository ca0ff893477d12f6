#pragma once

#include <functional>
#include <memory>
#include <type_traits>

#include "Engine/Core/Curve.h"
#include "Engine/Core/InternedText.h"
#include "Engine/Core/Object.h"
#include "Engine/Tasks/Task.h"
#include "Engine/Tweens/Ease.h"
#include "Engine/Tweens/Fwd.h"

namespace Nimb::Engine {

enum class LoopType { Restart, Yoyo };
enum class Callbacks { Run, Skipped };
enum class PlayAfterwards { Yes, No };

struct TweenState;

// Moves a value towards an end over time. Copies refer to the same tween; one that was killed stays safe to ask. It
// plays from the moment it is made, and is killed when it is completed, unless told otherwise.
class Tween {
public:
    static constexpr int Endless = -1;
    using Apply = std::function<void(float eased)>;

    Tween() = default;
    // Captures is called once, when the tween first runs or is first moved to a time.
    Tween(float duration, std::function<void()> capture, Apply apply);

    Tween& SetEase(Ease ease);
    Tween& SetEase(Curve curve);
    Tween& SetDelay(float seconds);
    Tween& SetLoops(int count, LoopType type = LoopType::Restart);
    Tween& SetId(InternedText id);
    // Killed with its target.
    Tween& SetTarget(const Object& target);
    Tween& SetAutoKill(bool isKilledOnCompletion);
    Tween& SetTimeScale(float scale);
    // Follows the clock on the wall, also while the game stands still.
    Tween& SetUnscaled();
    // The duration was a speed in units a second.
    Tween& SetSpeedBased(std::function<float()> distance);
    Tween& OnStart(std::function<void()> callback);
    Tween& OnStepComplete(std::function<void()> callback);
    Tween& OnUpdate(std::function<void()> callback);
    Tween& OnComplete(std::function<void()> callback);
    Tween& OnKill(std::function<void()> callback);

    Tween& Play();
    Tween& PlayForward();
    // From where it stands; a completed tween that was kept runs back from its end.
    Tween& PlayBackwards();
    Tween& Pause();
    // From the beginning, delay included.
    Tween& Restart();
    // To the start, paused.
    Tween& Rewind();
    // The time is without the delay.
    Tween& Goto(float seconds, PlayAfterwards play = PlayAfterwards::No);
    // Jumps to the end; an endless one to the end of its loop.
    void Complete(Callbacks callbacks = Callbacks::Run);
    // Stays where it is.
    void Kill();

    // Not killed yet.
    bool IsActive() const;
    bool IsPlaying() const;
    bool IsComplete() const;
    bool IsBackwards() const;
    // Null once it is gone, and for a tween without one.
    const Object* Target() const;
    float Delay() const;
    // All loops; infinite for endless ones.
    float Duration() const;
    float LoopDuration() const;
    // Within the current loop.
    float Elapsed() const;

    friend bool operator==(const Tween&, const Tween&) = default;

protected:
    std::shared_ptr<TweenState> _state;
};

// From what a getter reads to the end value.
template <class T>
Tween TweenValue(std::function<T()> get, std::function<void(T)> set, T end, float duration) {
    auto start = std::make_shared<T>(end);
    return Tween(
        duration, [get = std::move(get), start] { *start = get(); },
        [set = std::move(set), start, end](float eased) {
            // The end is hit exactly, whatever rounding does on the way.
            if (eased == 1) return set(end);
            if constexpr (std::is_integral_v<T>) {
                set(static_cast<T>(*start + static_cast<double>(end - *start) * eased));
            } else {
                set(*start + (end - *start) * eased);
            }
        });
}

// By an amount, from whatever a getter reads when it begins.
template <class T>
Tween TweenValueBy(std::function<T()> get, std::function<void(T)> set, T amount, float duration) {
    auto start = std::make_shared<T>(amount);
    return Tween(
        duration, [get = std::move(get), start] { *start = get(); },
        [set = std::move(set), start, amount](float eased) { set(*start + amount * eased); });
}

// Tweens and pauses one after another or side by side. A sequence is a tween itself, and plays its parts.
class Sequence : public Tween {
public:
    Sequence();
    Sequence& Append(Tween tween);
    // Begins with the one appended last.
    Sequence& Join(Tween tween);
    Sequence& Insert(float time, Tween tween);
    Sequence& AppendInterval(float seconds);
    Sequence& AppendCallback(std::function<void()> callback);
};

namespace Tweens {

void KillAll();
int Kill(const Object& target, Callbacks completeFirst = Callbacks::Skipped);
int Kill(InternedText id);
int Complete(const Object& target);
int Goto(const Object& target, float seconds, PlayAfterwards play);
std::size_t Count();

}

}
