#pragma once

#include <functional>
#include <tuple>
#include <vector>

#include "Engine/Tasks/Cancellation.h"
#include "Engine/Tasks/Task.h"

// What flows wait for. Everything resumes on the main thread. A wait with a cancelled token ends with an
// OperationCancelledException at its next look.
namespace Nimb::Engine {

// The places of a frame at which waiting flows go on, in this order.
enum class FramePhase { PreUpdate, Update, LastPostLateUpdate };

struct PhaseAwaiter {
    bool await_ready() const { return false; }
    void await_suspend(Wakening wakening) const;
    void await_resume() const {}
    FramePhase phase;
    std::int64_t earliestFrame;
};

// In the next frame.
PhaseAwaiter NextFrame(FramePhase phase = FramePhase::Update);
// The next time that the phase runs, which may be later in this frame.
PhaseAwaiter Yield(FramePhase phase = FramePhase::Update);

enum class DelayClock { Scaled, Unscaled, RealTime };
// Goes on at the first update at or after the time.
Task<> Delay(double seconds, DelayClock clock = DelayClock::Scaled, CancellationToken token = {});
Task<> Delay(double seconds, CancellationToken token);

// Tested at once, then in every update.
Task<> WaitUntil(std::function<bool()> condition, CancellationToken token = {});
Task<> WaitWhile(std::function<bool()> condition, CancellationToken token = {});

// Waits without taking the result; throws what the task ended with.
template <class T>
Task<> WaitForEnd(Task<T> task) {
    CompletionSource<> end;
    task.ContinueWith([end](const Task<T>& ended) mutable {
        const auto error = ended.Error();
        error ? end.SetException(error) : end.SetResult();
    });
    return end.GetTask();
}

// The first failure reaches whoever waits; the others go on running.
Task<> WhenAll(std::vector<Task<>> tasks);
template <class... Tasks>
Task<> WhenAll(const Task<>& first, const Tasks&... rest) {
    return WhenAll(std::vector<Task<>>{first, rest...});
}
template <class T>
Task<std::vector<T>> WhenAll(std::vector<Task<T>> tasks) {
    std::vector<Task<>> ends;
    for (const Task<T>& task : tasks) ends.push_back(WaitForEnd(task));
    co_await WhenAll(std::move(ends));
    std::vector<T> results;
    for (const Task<T>& task : tasks) results.push_back(task.GetResult());
    co_return results;
}
// The index of the first one that ends; the others go on running.
Task<std::size_t> WhenAny(std::vector<Task<>> tasks);

// Runs on a worker thread and completes here. What it needs it must own.
Task<> RunOnWorker(std::function<void()> work);
template <class Work>
auto RunOnWorker(Work work) -> Task<std::invoke_result_t<Work>>
    requires(!std::is_void_v<std::invoke_result_t<Work>>)
{
    auto result = std::make_shared<std::optional<std::invoke_result_t<Work>>>();
    auto run = std::make_shared<Work>(std::move(work));
    co_await RunOnWorker(std::function<void()>([result, run] { result->emplace((*run)()); }));
    co_return std::move(**result);
}

// May be called from any thread: runs on the main thread at the start of its next frame.
void RunOnMainThread(std::function<void()> work);

// Called by the frame loop.
namespace FrameTasks {

void RunPhase(FramePhase phase);
// Also by whoever still waits for an answer when the program ends.
void RunFromOtherThreads();
// Ends the worker threads after what they are at, and drops all flows.
void Shutdown();

}

}
