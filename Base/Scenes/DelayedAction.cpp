/*
 * Runs an action after a wait, as a routine of the component that owns it.
 */
#include "Base/Scenes/DelayedAction.h"

#include "Engine/Objects/Component.h"

namespace Nimb::Base {

namespace {

// The action is taken by value because the routine outlives the call that creates it.
Routine WaitAndRun(float seconds, std::function<void()> action) {
    co_yield RoutineWait::Seconds(seconds);
    action();
}

}

void RunAfter(Component& owner, float seconds, std::function<void()> action) {
    owner.StartRoutine(WaitAndRun(seconds, std::move(action)));
}

}
