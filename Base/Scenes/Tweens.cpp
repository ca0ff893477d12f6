/*
 * Starts tweens and waits for them through one shared loop, which looks once a frame whether the
 * tween still runs. The callers choose what running means by passing a member function of Tween.
 */
#include "Base/Scenes/Tweens.h"

#include "Engine/Tasks/Await.h"

namespace Nimb::Base {

namespace {

// A tween that has ended by itself is not killed, even if the token is cancelled by then.
Task<> WaitWhileOrKillAsync(Tween tween, bool (Tween::*isRunning)() const, CancellationToken token) {
    while ((tween.*isRunning)()) {
        if (token.IsRequested()) {
            tween.Kill();
            // Ends the task as cancelled; the kill has to come before it, since nothing after the
            // throw runs.
            token.ThrowIfRequested();
        }
        co_await NextFrame();
    }
}

}

Task<> WaitAsync(Tween tween) { return WaitWhileOrKillAsync(std::move(tween), &Tween::IsPlaying, {}); }
Task<> WaitAndKillAsync(Tween tween, CancellationToken token) {
    // IsActive rather than IsPlaying, so a paused or completed tween is still waited for.
    return WaitWhileOrKillAsync(std::move(tween), &Tween::IsActive, std::move(token));
}

Task<> PlayForwardAsync(Tween tween) { return PlayForwardAsync(std::move(tween), {}); }
Task<> PlayBackwardsAsync(Tween tween) { return PlayBackwardsAsync(std::move(tween), {}); }

Task<> PlayForwardAsync(Tween tween, CancellationToken token) {
    // Played before the wait begins, or the first look could find it standing still and end at
    // once.
    tween.PlayForward();
    return WaitWhileOrKillAsync(std::move(tween), &Tween::IsPlaying, std::move(token));
}
Task<> PlayBackwardsAsync(Tween tween, CancellationToken token) {
    tween.PlayBackwards();
    return WaitWhileOrKillAsync(std::move(tween), &Tween::IsPlaying, std::move(token));
}

void Restart(std::span<TweenAnimation* const> animations) {
    for (TweenAnimation* animation : animations) animation->Restart();
}

}
