/*
 * Queues interruptions and plays them one at a time. Add finds a handler, gives it the argument,
 * queues it and starts RunAsync unless that loop is already going. The loop asks the lock again
 * before each play, and ends when nothing is reserved or the manager is gone. The bits in
 * _reserved must agree with the queue, as the loop picks a type by its bit and then takes the
 * first entry of that type. Each entry's End reports the outcome to whoever waits.
 */
#include "Game/Interruptions/InterruptionManager.h"

#include "Base/Types/DebugLogger.h"
#include "Base/Types/Value.h"
#include "Engine/Tasks/Await.h"
#include "Game/Interruptions/InterruptionLock.h"

namespace Nimb::Game {

namespace {
constexpr DebugLogger interruptionLogger("InterruptionManager");
}

std::size_t InterruptionManager::IndexOf(InterruptionType interruptionType) {
    if (interruptionType > InterruptionType::OneShot) ThrowOutOfRange("type", static_cast<int>(interruptionType));
    return static_cast<std::size_t>(interruptionType);
}

InterruptionManager::Handler InterruptionManager::TakeHandler(InterruptionType interruptionType) {
    // Handlers that have finished a play are used again. Two reservations of one type with no idle
    // handler get two handlers, as each holds the argument of its own reservation.
    if (const auto idle = _handlerPool.TryPopFirst(interruptionType)) return *idle;
    const auto& make = _makers[IndexOf(interruptionType)];
    if (!make) throw InvalidOperationException("Nobody plays interruptions of the type " + LogText(interruptionType));
    return make(_container);
}

Task<> InterruptionManager::Add(InterruptionType interruptionType, const SharedInterruptionArgument& argument) {
    auto entry =
        std::make_shared<ReservedInterruptionHandlerEntry>(TakeHandler(interruptionType), CompletionSource<>());
    entry->Handler->OnReserved(argument);
    const Task<> end = entry->End.GetTask();
    _handlers.Add(interruptionType, std::move(entry));
    // Only now, so that a handler that fails does not leave its type reserved.
    _reserved.Set(static_cast<int>(interruptionType));
    // The flag is set before the loop starts, so that there is one loop at a time however many
    // reservations come.
    if (!std::exchange(_running, true)) RunAsync();
    return end;
}

void InterruptionManager::Reserve(InterruptionType interruptionType, SharedInterruptionArgument argument) {
    try {
        // The task is dropped on purpose: what fails during the play is logged by PlayFirstAsync,
        // and the catch here covers what fails while reserving.
        Add(interruptionType, argument);
    } catch (...) {
        interruptionLogger.Exception(std::current_exception());
    }
}

Task<> InterruptionManager::ReserveAndWaitUntilCompleteAsync(InterruptionType interruptionType,
                                                             SharedInterruptionArgument argument) {
    co_await Add(interruptionType, argument);
}

IInterruptionHandler* InterruptionManager::FirstOrDefault(InterruptionType interruptionType) const {
    const auto& waiting = _handlers.TryIterate(interruptionType);
    return waiting.empty() ? nullptr : waiting.front()->Handler.get();
}

Task<> InterruptionManager::RunAsync() {
    // The first frame lets reservations made together compete by type: an Announcement followed by
    // a DeepLink still plays the DeepLink first.
    co_await NextFrame();
    // The scene may end while something waits, and the lock goes with it.
    while (IsAlive() && AnyReserved()) {
        // The lowest bit left is the lowest type that is free. A negative index means that all
        // reserved types are locked, so the loop looks again in the next frame.
        const int available = _lock.FilterOutLocked(_reserved).LSBIndex();
        if (available < 0) {
            co_await NextFrame();
        } else {
            co_await PlayFirstAsync(static_cast<InterruptionType>(available));
        }
    }
    _running = false;
    if (!IsAlive()) CancelAll();
}

// Nobody plays them after the end of the scene.
void InterruptionManager::CancelAll() {
    // The queue is emptied before the tasks are cancelled, so nothing that runs in response can
    // change the collection during the walk.
    const auto waiting = std::exchange(_handlers, {});
    for (const auto& entry : waiting.Values()) entry->End.TrySetCancelled();
}

Task<> InterruptionManager::PlayFirstAsync(InterruptionType interruptionType) {
    const auto entry = *_handlers.TryPopFirst(interruptionType);
    std::exception_ptr error;
    try {
        co_await entry->Handler->PlayAsync();
        _handlerPool.Add(interruptionType, entry->Handler);
    } catch (...) {
        // Its handler may be in any state now, and is not used again.
        error = std::current_exception();
        interruptionLogger.Exception(error);
    }
    // The bit stays while more of the type wait: of two Announcements, the first leaves it set and
    // the second clears it. This comes before End completes, so whoever waited finds the bit up to
    // date.
    if (!_handlers.ContainsKey(interruptionType)) _reserved.Unset(static_cast<int>(interruptionType));
    error ? entry->End.TrySetException(error) : entry->End.TrySetResult();
}

}
