/*
 * Keeps the flows that wait for a place in the frame and wakes them when that phase runs. Awaiting
 * a PhaseAwaiter puts a wakening into the list of its phase, and RunPhase calls those whose frame
 * has come. Delay and WaitUntil are loops over such waits, while WhenAll and WhenAny use
 * continuations of the tasks and need no list. The lists have no lock, so they belong to the main
 * thread.
 */
#include "Engine/Tasks/Await.h"

#include <array>

#include "Engine/Tasks/FrameTime.h"
#include "Engine/Tasks/Workers.h"

namespace Nimb::Engine {

namespace {

struct Waiter {
    Wakening wake;
    std::int64_t earliestFrame;
};

// Indexed by the value of FramePhase, so the size must grow with that enum.
std::array<std::vector<Waiter>, 3>& Waiters() {
    static std::array<std::vector<Waiter>, 3> waiters;
    return waiters;
}

double Read(DelayClock clock) {
    switch (clock) {
        case DelayClock::Scaled: return Time::Now();
        case DelayClock::Unscaled: return Time::UnscaledNow();
        default: return Time::RealNow();
    }
}

}

void PhaseAwaiter::await_suspend(Wakening wakening) const {
    Waiters()[static_cast<std::size_t>(phase)].push_back({std::move(wakening), earliestFrame});
}

// In frame 10 this asks for frame 11, even if the phase has yet to run in frame 10. Yield asks for
// frame 10 and can still go on within it.
PhaseAwaiter NextFrame(FramePhase phase) { return {phase, Time::FrameNumber() + 1}; }
PhaseAwaiter Yield(FramePhase phase) { return {phase, Time::FrameNumber()}; }

void FrameTasks::RunPhase(FramePhase phase) {
    auto& waiters = Waiters()[static_cast<std::size_t>(phase)];
    // Those that begin to wait from now on belong to the next time.
    std::vector<Waiter> due;
    // Waking a flow may add to the list at once, which would invalidate a loop over it, so the
    // loop runs over a list of its own.
    due.swap(waiters);
    for (const Waiter& waiter : due) {
        if (waiter.earliestFrame > Time::FrameNumber()) {
            waiters.push_back(waiter);
        } else {
            waiter.wake();
        }
    }
}

void FrameTasks::Shutdown() {
    // Workers stop first, so that none is still at work while the flows go. The lists are cleared
    // last, which also removes waits that were added while flows ended.
    StopWorkers();
    Flow::DropAll();
    for (auto& waiters : Waiters()) waiters.clear();
}

Task<> Delay(double seconds, DelayClock clock, CancellationToken token) {
    const double end = Read(clock) + seconds;
    // Waits at least once, even for zero or negative seconds, so a token that is cancelled already
    // is noticed after the first wait and not at the call.
    do {
        co_await Yield();
        token.ThrowIfRequested();
    } while (Read(clock) < end);
}

Task<> Delay(double seconds, CancellationToken token) { return Delay(seconds, DelayClock::Scaled, std::move(token)); }

Task<> WaitUntil(std::function<bool()> condition, CancellationToken token) {
    token.ThrowIfRequested();
    while (!condition()) {
        co_await NextFrame();
        token.ThrowIfRequested();
    }
}

Task<> WaitWhile(std::function<bool()> condition, CancellationToken token) {
    return WaitUntil([condition = std::move(condition)] { return !condition(); }, std::move(token));
}

Task<> WhenAll(std::vector<Task<>> tasks) {
    // Without tasks no continuation would run, and the count would never come down to zero.
    if (tasks.empty()) return {};
    CompletionSource<> all;
    auto missing = std::make_shared<std::size_t>(tasks.size());
    for (const Task<>& task : tasks) {
        task.ContinueWith([all, missing](const Task<>& ended) mutable {
            // A failed task does not lower the count, so success can no longer be reported after
            // it. Later failures change nothing, since the first has already completed the source.
            if (ended.Status() != TaskStatus::Succeeded) {
                all.TrySetException(ended.Error());
            } else if (--*missing == 0) {
                all.TrySetResult();
            }
        });
    }
    return all.GetTask();
}

Task<std::size_t> WhenAny(std::vector<Task<>> tasks) {
    CompletionSource<std::size_t> first;
    for (std::size_t i = 0; i < tasks.size(); ++i) {
        tasks[i].ContinueWith([first, i](const Task<>& ended) mutable {
            const auto error = ended.Error();
            error ? first.TrySetException(error) : first.TrySetResult(i);
        });
    }
    return first.GetTask();
}

}
