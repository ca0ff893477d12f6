#pragma once

#include <coroutine>
#include <functional>
#include <memory>
#include <utility>

#include "Engine/Objects/Fwd.h"

namespace Nimb::Engine {

// How long a routine rests.
struct RoutineWait {
    // The next frame.
    RoutineWait(std::nullptr_t = nullptr) {}
    // Until it is true, tested once a frame.
    RoutineWait(std::function<bool()> condition) : IsOver(std::move(condition)) {}

    static RoutineWait Seconds(double seconds);
    static RoutineWait RealSeconds(double seconds);
    static RoutineWait For(Task<> task);

    std::function<bool()> IsOver;
};

// Steps that the frame loop takes one by one for a component:
//     Routine Blink() {
//         while (true) {
//             Toggle();
//             co_yield RoutineWait::Seconds(0.5);
//         }
//     }
// Unlike a flow, it ends with the component that started it.
class Routine {
public:
    struct promise_type {
        Routine get_return_object() { return Routine(std::coroutine_handle<promise_type>::from_promise(*this)); }
        std::suspend_always initial_suspend() noexcept { return {}; }
        std::suspend_always final_suspend() noexcept { return {}; }
        std::suspend_always yield_value(RoutineWait next) {
            wait = std::move(next);
            return {};
        }
        void return_void() {}
        void unhandled_exception() { throw; }
        RoutineWait wait;
    };

    Routine(Routine&& other) noexcept : _handle(std::exchange(other._handle, nullptr)) {}
    ~Routine() {
        if (_handle) _handle.destroy();
    }

    // False once it has ended.
    bool Step();

private:
    explicit Routine(std::coroutine_handle<promise_type> handle) : _handle(handle) {}
    std::coroutine_handle<promise_type> _handle;
};

struct RunningRoutine;

// Refers to a running routine; harmless once that has ended.
class RoutineHandle {
public:
    RoutineHandle() = default;
    explicit RoutineHandle(std::weak_ptr<RunningRoutine> running) : _running(std::move(running)) {}
    bool IsRunning() const { return !_running.expired(); }
    void Stop();

private:
    std::weak_ptr<RunningRoutine> _running;
};

namespace Routines {

// Takes the first step at once.
RoutineHandle Start(Component& owner, Routine routine);
void StopAll(const Component& owner);
// Called by the frame loop alone.
void Step();

}

}
