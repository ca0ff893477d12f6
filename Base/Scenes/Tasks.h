#pragma once

#include <optional>
#include <ranges>

#include "Base/Scenes/Fwd.h"
#include "Engine/Core/Log.h"
#include "Engine/Tasks/Cancellation.h"
#include "Engine/Tasks/Task.h"

namespace Nimb::Base {

// Nothing while it is pending. Throws what the task failed with.
template <class T>
std::optional<T> TryGetResult(const Task<T>& task) {
    return task.IsCompleted() ? std::optional(task.GetResult()) : std::nullopt;
}

void LogFailureUnlessCancelled(const std::exception_ptr& error);

// Ends as the task ends, and logs what it failed with.
Task<> WithExceptionLogger(const Task<>& task);
// Whoever wants a result is told of a cancellation as well.
template <class T>
Task<T> WithExceptionLogger(const Task<T>& task) {
    CompletionSource<T> source;
    task.ContinueWith([source](const Task<T>& ended) mutable {
        const std::exception_ptr error = ended.Error();
        if (!error) return source.SetResult(ended.GetResult());
        Log::Exception(error);
        source.SetException(error);
        // Has been told once already.
        source.GetTask().Error();
    });
    return source.GetTask();
}

// One after the other. A sequence that makes its tasks while it is walked through starts each when the one before has
// ended. Tasks that have ended already are passed by, however they ended.
template <std::ranges::input_range Sequence>
Task<> SequentiallyAsync(Sequence tasks) {
    for (const Task<>& task : tasks) {
        if (!task.IsCompleted()) co_await task;
    }
}

// The source is cancelled and disposed with the object.
void RegisterRaiseCancelAndDisposeOnDestroy(const CancellationSource& source, SceneObject& object);
void RegisterRaiseCancelAndDisposeOnDestroy(const CancellationSource& source, const Component& component);

}
