/*
 * Runs coroutines step by step for components. Start enters a routine in a shared list and takes
 * its first step, Routines::Step resumes those whose wait is over, and stopping just sets a mark
 * that the end of Routines::Step clears away.
 */
#include "Engine/Objects/Routine.h"

#include <vector>

#include "Engine/Core/Log.h"
#include "Engine/Objects/Component.h"
#include "Engine/Tasks/Await.h"
#include "Engine/Tasks/FrameTime.h"

namespace Nimb::Engine {

struct RunningRoutine {
    Engine::Routine Routine;
    const Component* Owner;
    bool IsStopped = false;
};

namespace {

std::vector<std::shared_ptr<RunningRoutine>>& Running() {
    static std::vector<std::shared_ptr<RunningRoutine>> running;
    return running;
}

void Step(RunningRoutine& running) {
    try {
        if (!running.Routine.Step()) running.IsStopped = true;
    } catch (...) {
        // The promise rethrows, so exceptions of the routine's body arrive here. They end that
        // routine, and the others go on.
        running.IsStopped = true;
        Log::Exception(std::current_exception());
    }
}

}

RoutineWait RoutineWait::Seconds(double seconds) {
    // The end is fixed when the wait is made: 0.5 seconds asked for at 2.0 are over at the first
    // test from 2.5 on.
    return {[end = Time::Now() + seconds] { return Time::Now() >= end; }};
}
RoutineWait RoutineWait::RealSeconds(double seconds) {
    return {[end = Time::RealNow() + seconds] { return Time::RealNow() >= end; }};
}
RoutineWait RoutineWait::For(Task<> task) {
    return {[task = std::move(task)] { return task.IsCompleted(); }};
}

bool Routine::Step() {
    RoutineWait& wait = _handle.promise().wait;
    // An empty condition lets the routine go on at the next call.
    if (wait.IsOver && !wait.IsOver()) return true;
    // Cleared before resuming, as the next co_yield stores its own wait here.
    wait = {};
    _handle.resume();
    return !_handle.done();
}

void RoutineHandle::Stop() {
    if (const auto running = _running.lock()) running->IsStopped = true;
}

RoutineHandle Routines::Start(Component& owner, Routine routine) {
    const auto running = std::make_shared<RunningRoutine>(RunningRoutine{std::move(routine), &owner});
    Running().push_back(running);
    Engine::Step(*running);
    return RoutineHandle(running);
}

void Routines::StopAll(const Component& owner) {
    for (const auto& running : Running()) {
        if (running->Owner == &owner) running->IsStopped = true;
    }
}

void Routines::Step() {
    // A step may start others, which take theirs from the next frame on.
    const std::size_t count = Running().size();
    // Goes by index and holds a copy of the pointer, since a routine started meanwhile may make
    // the vector reallocate. Nothing is erased before the loop ends, so the indexes hold.
    for (std::size_t i = 0; i < count; ++i) {
        const auto running = Running()[i];
        if (!running->IsStopped) Engine::Step(*running);
    }
    std::erase_if(Running(), [](const auto& running) { return running->IsStopped; });
}

}
