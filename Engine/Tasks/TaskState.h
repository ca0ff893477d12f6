#pragma once

#include <exception>
#include <functional>
#include <memory>
#include <optional>
#include <variant>
#include <vector>

#include "Engine/Core/Errors.h"

namespace Nimb::Engine {

enum class TaskStatus { Pending, Succeeded, Faulted, Cancelled };

// What a running flow, its source and those who wait for it share. Lives on the main thread.
class AnyTaskState {
public:
    AnyTaskState() = default;
    AnyTaskState(const AnyTaskState&) = delete;
    AnyTaskState& operator=(const AnyTaskState&) = delete;
    // A failure that nobody has looked at is logged when nobody can any more.
    ~AnyTaskState();

    TaskStatus Status() const { return _status; }
    bool IsCompleted() const { return _status != TaskStatus::Pending; }
    bool HasContinuations() const { return !_continuations.empty(); }

    // Runs once it is completed, within the completing call; now when it is completed already.
    void OnCompleted(std::function<void()> continuation);
    void Succeed() { Complete(TaskStatus::Succeeded); }
    void Fail(std::exception_ptr error);
    // For a flow that was ended on its way. Whoever waits for it, and has not ended as well, hears of it in the next
    // frame.
    static void CancelUnlessCompleted(std::shared_ptr<AnyTaskState> state);
    // Throws what the task ended with unless it succeeded.
    void ThrowUnlessSucceeded();
    const std::exception_ptr& Error() {
        _observed = true;
        return _error;
    }

private:
    void Complete(TaskStatus status);

    TaskStatus _status = TaskStatus::Pending;
    bool _observed = false;
    std::exception_ptr _error;
    std::vector<std::function<void()>> _continuations;
};

template <class T>
class TaskState : public AnyTaskState {
public:
    void Succeed(T value) {
        Value.emplace(std::move(value));
        AnyTaskState::Succeed();
    }
    std::optional<T> Value;
};

template <>
class TaskState<void> : public AnyTaskState {};

}
