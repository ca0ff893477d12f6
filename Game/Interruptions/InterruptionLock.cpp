/*
 * Holds interruptions back through keys and counters in the shared state, and turns that state
 * into a set of locked types. Begin and End methods set and unset a key, and mark the cached set
 * dirty; the next query then asks the state about each type again. The scope methods do the same
 * but return a Subscription that runs the matching end.
 */
#include "Game/Interruptions/InterruptionLock.h"

#include "Framework/System/Gates/InputIgnoreFlag.h"
#include "Game/Interruptions/InterruptionEnvironmentState.h"
#include "Model/Events/GameModes.h"

namespace Nimb::Game {

void InterruptionLock::BeginFlow(const FlagOwner& key) {
    _state.OnGoingFlowFlag.Set(key);
    SetDirty();
}

void InterruptionLock::EndFlow(const FlagOwner& key) {
    _state.OnGoingFlowFlag.Unset(key);
    SetDirty();
}

// Flows may end after their scene, when the lock is gone.
Subscription InterruptionLock::ScopeOf(void (InterruptionLock::*end)(const FlagOwner&), const FlagOwner& key) {
    return Subscription([self = Handle(this), end, key] {
        if (self) ((*self).*end)(key);
    });
}

Subscription InterruptionLock::BeginFlowScope(const FlagOwner& key) {
    BeginFlow(key);
    return ScopeOf(&InterruptionLock::EndFlow, key);
}

void InterruptionLock::BeginFlowWithInputIgnore(const FlagOwner& key) {
    BeginFlow(key);
    _inputIgnoreFlag.Set(key);
}

void InterruptionLock::EndFlowWithInputIgnore(const FlagOwner& key) {
    EndFlow(key);
    _inputIgnoreFlag.Unset(key);
}

Subscription InterruptionLock::BeginFlowWithInputIgnoreScope(const FlagOwner& key) {
    BeginFlowWithInputIgnore(key);
    // The scope has to end with the method that matches its beginning; EndFlow alone would leave
    // the input ignored.
    return ScopeOf(&InterruptionLock::EndFlowWithInputIgnore, key);
}

void InterruptionLock::BeginForceLock(const FlagOwner& key) {
    _state.ForceLockInterruptionFlag.Set(key);
    SetDirty();
}

void InterruptionLock::EndForceLock(const FlagOwner& key) {
    _state.ForceLockInterruptionFlag.Unset(key);
    SetDirty();
}

Subscription InterruptionLock::BeginForceLockScope(const FlagOwner& key) {
    BeginForceLock(key);
    return ScopeOf(&InterruptionLock::EndForceLock, key);
}

Subscription InterruptionLock::LoadScope(int InterruptionEnvironmentState::* loading) {
    // Loads are counted, not keyed, so overlapping ones add up: two scopes raise the counter to 2,
    // the first to end leaves 1, and the types stay locked until it is 0 again.
    ++(_state.*loading);
    SetDirty();
    return Subscription([self = Handle(this), loading] {
        if (!self) return;
        --(self->_state.*loading);
        self->SetDirty();
    });
}

Subscription InterruptionLock::PanelLoadScope() { return LoadScope(&InterruptionEnvironmentState::PanelLoadingFlag); }

Subscription InterruptionLock::PopupLoadScope() { return LoadScope(&InterruptionEnvironmentState::PopupLoadingFlag); }

bool InterruptionLock::operator[](InterruptionType interruptionType) const {
    return GetLockState()[static_cast<int>(interruptionType)];
}

BitField32 InterruptionLock::GetLockState() const {
    // Reading clears the mark, so repeated queries between two changes cost no new check.
    if (!std::exchange(_dirty, false)) return _cachedLockState;
    _cachedLockState = {};
    // Relies on OneShot being the highest type and on the values running from 0 without gaps, each
    // serving as a bit number below 32.
    for (int value = 0; value <= static_cast<int>(InterruptionType::OneShot); ++value) {
        if (!_state.CheckIsAvailable(static_cast<InterruptionType>(value))) _cachedLockState.Set(value);
    }
    return _cachedLockState;
}

}
