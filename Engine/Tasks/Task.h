#pragma once

#include <coroutine>
#include <memory>
#include <utility>

#include "Engine/Tasks/Flow.h"
#include "Engine/Tasks/Fwd.h"
#include "Engine/Tasks/TaskState.h"

// A flow is a coroutine that returns a Task. It runs at once up to its first unfinished await, goes on by the frame
// loop, and goes on too when nobody keeps the task. It ends with its scene, so that services never have to ask what is
// still there. An object that may go before, such as a popup, asks after each await whether it is still alive:
//     Task<> Popup::CloseAsync() {
//         co_await Delay(0.2f);
//         if (!IsAlive()) co_return;
//         ...
//     }
// or lets IfAlive.h ask, where nobody waits for an answer that a dead object still has to give.
namespace Nimb::Engine {

template <class T>
class TaskPromise;

// Several may wait for one task. A default task is completed.
template <class T>
class Task {
public:
    using promise_type = TaskPromise<T>;

    Task()
        requires(std::is_void_v<T>)
    = default;
    explicit Task(std::shared_ptr<TaskState<T>> state) : _state(std::move(state)) {}
    template <class Value = T>
        requires(!std::is_void_v<T> && std::is_same_v<Value, T>)
    static Task FromResult(Value value) {
        auto state = std::make_shared<TaskState<T>>();
        state->Succeed(std::move(value));
        return Task(std::move(state));
    }
    static Task FromError(std::exception_ptr error) {
        auto state = std::make_shared<TaskState<T>>();
        state->Fail(std::move(error));
        return Task(std::move(state));
    }

    TaskStatus Status() const { return _state ? _state->Status() : TaskStatus::Succeeded; }
    bool IsCompleted() const { return Status() != TaskStatus::Pending; }

    // The result of a completed task; throws what it ended with.
    T GetResult() const {
        if (_state) _state->ThrowUnlessSucceeded();
        if constexpr (!std::is_void_v<T>) {
            if constexpr (std::is_copy_constructible_v<T>) {
                return *_state->Value;
            } else {
                // Only one can have it.
                return std::move(*_state->Value);
            }
        }
    }
    // Null unless it failed or was cancelled.
    std::exception_ptr Error() const { return _state ? _state->Error() : nullptr; }
    // Called once it is completed, however it ended; now when it is completed already.
    void ContinueWith(std::function<void(const Task&)> continuation) const {
        if (!_state) return continuation(*this);
        // Not the task itself, or it would keep itself alive.
        _state->OnCompleted([weak = std::weak_ptr(_state), continuation = std::move(continuation)] {
            if (const auto state = weak.lock()) continuation(Task(state));
        });
    }

    auto operator co_await() const {
        struct Awaiter {
            bool await_ready() const { return task.IsCompleted(); }
            void await_suspend(Wakening wakening) const { task._state->OnCompleted(std::move(wakening)); }
            T await_resume() const { return task.GetResult(); }
            Task task;
        };
        return Awaiter{*this};
    }

private:
    std::shared_ptr<TaskState<T>> _state;
};

template <class T>
class AnyTaskPromise : public Flow {
public:
    template <class... Arguments>
    explicit AnyTaskPromise(Arguments&... arguments) : Flow(arguments...), _state(std::make_shared<TaskState<T>>()) {}
    ~AnyTaskPromise() override { AnyTaskState::CancelUnlessCompleted(_state); }

    Task<T> get_return_object() { return Task<T>(_state); }
    std::suspend_never initial_suspend() noexcept { return {}; }
    // Completes only here, when all locals are gone, so that what they hold is released before anyone goes on.
    std::suspend_never final_suspend() noexcept {
        _error ? _state->Fail(std::move(_error)) : _state->AnyTaskState::Succeed();
        return {};
    }
    void unhandled_exception() { _error = std::current_exception(); }
    template <class Awaited>
    auto await_transform(Awaited&& awaited) {
        if constexpr (requires { awaited.operator co_await(); }) {
            return FlowAwaiter<decltype(awaited.operator co_await())>{*this, awaited.operator co_await()};
        } else {
            return FlowAwaiter<std::remove_cvref_t<Awaited>>{*this, std::forward<Awaited>(awaited)};
        }
    }

protected:
    bool IsWanted() const override { return _state.use_count() > 1 || _state->HasContinuations(); }

    std::shared_ptr<TaskState<T>> _state;

private:
    std::exception_ptr _error;
};

template <class T>
class TaskPromise : public AnyTaskPromise<T> {
public:
    template <class... Arguments>
    explicit TaskPromise(Arguments&... arguments) : AnyTaskPromise<T>(arguments...) {
        this->_handle = std::coroutine_handle<TaskPromise>::from_promise(*this);
    }
    void return_value(T value) { this->_state->Value.emplace(std::move(value)); }
};

template <>
class TaskPromise<void> : public AnyTaskPromise<void> {
public:
    template <class... Arguments>
    explicit TaskPromise(Arguments&... arguments) : AnyTaskPromise<void>(arguments...) {
        _handle = std::coroutine_handle<TaskPromise>::from_promise(*this);
    }
    void return_void() {}
};

// A task that is completed by hand.
template <class T>
class CompletionSource {
public:
    Task<T> GetTask() const { return Task<T>(_state); }
    bool IsCompleted() const { return _state->IsCompleted(); }

    // Throws an InvalidOperationException when it is completed already; the try forms return false then.
    template <class... Value>
    void SetResult(Value&&... value) {
        // Whoever waits may destroy this source.
        const auto state = _state;
        state->Succeed(std::forward<Value>(value)...);
    }
    void SetException(std::exception_ptr error) {
        const auto state = _state;
        state->Fail(std::move(error));
    }
    void SetCancelled() { SetException(std::make_exception_ptr(OperationCancelledException())); }

    template <class... Value>
    bool TrySetResult(Value&&... value) {
        return !IsCompleted() && (SetResult(std::forward<Value>(value)...), true);
    }
    bool TrySetException(std::exception_ptr error) { return !IsCompleted() && (SetException(std::move(error)), true); }
    bool TrySetCancelled() { return !IsCompleted() && (SetCancelled(), true); }

private:
    std::shared_ptr<TaskState<T>> _state = std::make_shared<TaskState<T>>();
};

}
