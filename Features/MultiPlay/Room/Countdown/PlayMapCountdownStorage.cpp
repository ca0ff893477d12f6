/*
 * Keeps one shared countdown and a timer for each player, and counts them down frame by frame.
 * Starting, changing, pausing and resuming only work out a new state from the room's time and
 * raise a request. SetState is what stores a state; it cancels the loop that runs and begins
 * another if there is time left.
 */
#include "Features/MultiPlay/Room/Countdown/PlayMapCountdownStorage.h"

#include "Engine/Tasks/Await.h"
#include "Features/MultiPlay/Room/Variables/Operators.h"
#include "Features/PipoControl/Things/PlayRoom.h"

namespace Nimb::Game {

namespace {

int ChangeLength(const CountdownState& state, ArithmeticOperator arithmetic, int seconds) {
    if (!IsDeclared(arithmetic)) throw ArgumentOutOfRangeException("operator");
    // Works on the whole length, not on what is left: adding 10 to a countdown of 60 makes 70,
    // even with 20 seconds to go. When the calculation has no result, the old length stays.
    return Calculate(state.Seconds, arithmetic, seconds).value_or(state.Seconds);
}

}

void PlayMapCountdownStorage::StartCountdown(int seconds) {
    OnSetCountdownRequested(CountdownState::Start(_room.Time(), seconds));
}
void PlayMapCountdownStorage::ModifyCountdown(ArithmeticOperator arithmetic, int seconds) {
    StartCountdown(ChangeLength(_countdown.State, arithmetic, seconds));
}
void PlayMapCountdownStorage::PauseCountdown() { OnSetCountdownRequested(_countdown.State.Pause(_room.Time())); }
void PlayMapCountdownStorage::ResumeCountdown() { OnSetCountdownRequested(_countdown.State.Resume(_room.Time())); }

void PlayMapCountdownStorage::StartPlayerTimer(const Mid& mid, int seconds) {
    OnSetPlayerTimerRequested(mid, CountdownState::Start(_room.Time(), seconds));
}
void PlayMapCountdownStorage::ModifyPlayerTimer(const Mid& mid, ArithmeticOperator arithmetic, int seconds) {
    StartPlayerTimer(mid, ChangeLength(CurrentPlayerTimerState(mid), arithmetic, seconds));
}
void PlayMapCountdownStorage::PausePlayerTimer(const Mid& mid) {
    OnSetPlayerTimerRequested(mid, CurrentPlayerTimerState(mid).Pause(_room.Time()));
}
void PlayMapCountdownStorage::ResumePlayerTimer(const Mid& mid) {
    OnSetPlayerTimerRequested(mid, CurrentPlayerTimerState(mid).Resume(_room.Time()));
}

CountdownState PlayMapCountdownStorage::CurrentPlayerTimerState(const Mid& mid) const {
    const Timer* timer = _playerTimers.Find(mid);
    // Changing a timer that was never set therefore works from a length of 0, and adding 10 starts
    // one of 10 seconds.
    return timer ? timer->State : CountdownState();
}

bool PlayMapCountdownStorage::IsPlayerTimerRunning(const Mid& mid) const {
    const Timer* timer = _playerTimers.Find(mid);
    return timer && timer->IsRunning;
}

void PlayMapCountdownStorage::SetState(const CountdownState& state) {
    Run(
        _countdown, state, [this](std::optional<int> seconds) { OnCountdownUpdated(seconds); },
        [this] { OnCountdownCompleted(); });
}

void PlayMapCountdownStorage::SetState(const Mid& mid, const CountdownState& state) {
    // The id is captured by copy, because the loop goes on after the caller's reference may have
    // ended.
    Run(
        _playerTimers[mid], state, [this, mid](std::optional<int> seconds) { OnPlayerTimerUpdated(mid, seconds); },
        [this, mid] { OnPlayerTimerCompleted(mid); });
}

void PlayMapCountdownStorage::Run(Timer& timer, const CountdownState& state, Tell tell,
                                  std::function<void()> complete) {
    timer.State = state;
    // Cancelled before the source is replaced, or the old loop would keep a token that nobody can
    // cancel any more, and two loops would tell their seconds.
    timer.Loop.Cancel();
    timer.Loop = {};
    // 0 seconds left still counts as running, but a length of 0 does not. A state whose time is
    // already over when it arrives tells an empty value once and raises no completion.
    timer.IsRunning = state.Seconds > 0 && state.SecondsRemaining(_room.Time()) >= 0;
    if (!timer.IsRunning) return tell({});
    CountAsync(timer, timer.Loop.Token(), std::move(tell), std::move(complete));
}

Task<> PlayMapCountdownStorage::CountAsync(Timer& timer, CancellationToken token, Tell tell,
                                           std::function<void()> complete) {
    // What is left is worked out from the room's time in each round instead of being counted down,
    // so slow frames do not lengthen the countdown. The same number is told for many frames.
    for (int seconds; (seconds = timer.State.SecondsRemaining(_room.Time())) >= 0;) {
        tell(seconds);
        co_await NextFrame();
        // Comes before the timer is read again, since it may already hold the state of a newer
        // loop.
        if (token.IsRequested()) co_return;
    }
    // Cleared before the listeners are told, so that one who asks finds the timer stopped. The
    // completion comes last, and a state set from there is not overwritten here.
    timer.IsRunning = false;
    tell({});
    complete();
}

void PlayMapCountdownStorage::Dispose() {
    _countdown.Loop.Cancel();
    for (auto& [mid, timer] : _playerTimers) timer.Loop.Cancel();
}

}
