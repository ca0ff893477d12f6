/*
 * A counted lock and a component that holds it. Several holders can lock at once, so each Lock
 * needs exactly one Unlock.
 */
#pragma once

#include "Base/Types/ToggleInt.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Objects/Component.h"
#include "Framework/Screens/Fwd.h"

namespace Nimb::Framework {

// The player's character stands still while anybody holds it.
class CharacterControllerLock : public Object {
public:
    bool Locked() const { return static_cast<bool>(_count); }
    void Lock() { _count.Inc(); }
    void Unlock() { _count.Dec(); }

private:
    ToggleInt _count;
};

// Holds the lock while it is enabled.
class CharacterControllerLockBehaviour : public Component {
public:
    void Lock();
    void Unlock();

    void OnEnable() override { Lock(); }
    // Makes up for an OnEnable that found no lock yet; one that is already held is not counted
    // twice.
    void OnStart() override { Lock(); }
    void OnDisable() override { Unlock(); }
    // Does nothing when OnDisable has let go already.
    void OnDestroy() override { Unlock(); }
    static void Describe(ComponentRecord<CharacterControllerLockBehaviour>& record);

private:
    Optional<CharacterControllerLock> _lock;
    bool _isHeld = false;
};

}
