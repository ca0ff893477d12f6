/*
 * Wraps an awaiter so that waking up also checks whether an object still lives. Readiness and
 * suspension pass straight through to the inner awaiter.
 */
#pragma once

#include "Engine/Tasks/Task.h"

namespace Nimb::Engine {

template <class Awaiter>
struct AwaiterIfAlive {
    bool await_ready() { return Inner.await_ready(); }
    void await_suspend(Wakening wakening) { Inner.await_suspend(std::move(wakening)); }
    decltype(auto) await_resume() {
        // Comes before the inner result is fetched, so a dead object means cancellation even when
        // the awaited task succeeded or failed.
        if (!Life) throw OperationCancelledException();
        return Inner.await_resume();
    }
    Awaiter Inner;
    Handle<const Object> Life;
};

// Waits, and ends the flow as cancelled when the object went meanwhile:
//     co_await IfAlive(*this, Delay(0.2f));
template <class Awaited>
auto IfAlive(const Object& object, const Awaited& awaited) {
    if constexpr (requires { awaited.operator co_await(); }) {
        return AwaiterIfAlive<decltype(awaited.operator co_await())>{awaited.operator co_await(), &object};
    } else {
        return AwaiterIfAlive<Awaited>{awaited, &object};
    }
}

}
