#pragma once

#include "Base/Geometry/BitField.h"
#include "Base/Types/FlagOwner.h"
#include "Engine/Injection/TypeKey.h"
#include "Framework/Screens/Panels/IInterruptionLock.h"
#include "Game/Interruptions/Fwd.h"

namespace Nimb::Game {

// Whether an interruption of a type may begin now. Scopes hold their key until they are disposed.
class InterruptionLock : public Object, public Framework::IInterruptionLock {
public:
    using Interfaces = Types<Framework::IInterruptionLock>;

    InterruptionLock(InterruptionEnvironmentState& state, Framework::InputIgnoreFlag& inputIgnoreFlag)
        : _state(state), _inputIgnoreFlag(inputIgnoreFlag) {}

    // A sequence that must not be interrupted.
    void BeginFlow(const FlagOwner& key);
    void EndFlow(const FlagOwner& key);
    Subscription BeginFlowScope(const FlagOwner& key);
    // The same while the player cannot do anything either.
    void BeginFlowWithInputIgnore(const FlagOwner& key);
    void EndFlowWithInputIgnore(const FlagOwner& key);
    Subscription BeginFlowWithInputIgnoreScope(const FlagOwner& key);
    // While the game itself changes: its start, a change of modes, a purchase.
    void BeginForceLock(const FlagOwner& key);
    void EndForceLock(const FlagOwner& key);
    Subscription BeginForceLockScope(const FlagOwner& key);

    Subscription PanelLoadScope() override;
    Subscription PopupLoadScope() override;

    bool operator[](InterruptionType interruptionType) const;
    // The locked types as a set of their values.
    BitField32 GetLockState() const;
    BitField32 FilterOutLocked(BitField32 flag) const { return flag - GetLockState(); }
    // To be called after every change of the state.
    void SetDirty() { _dirty = true; }

private:
    Subscription ScopeOf(void (InterruptionLock::*end)(const FlagOwner&), const FlagOwner& key);
    Subscription LoadScope(int InterruptionEnvironmentState::* loading);

    InterruptionEnvironmentState& _state;
    Framework::InputIgnoreFlag& _inputIgnoreFlag;
    mutable BitField32 _cachedLockState;
    mutable bool _dirty = true;
};

}
