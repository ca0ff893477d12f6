/*
 * Lets several holders block the character at once through a shared count. Code holds the lock for
 * a while with a scope object, and scene objects hold it with a component; both make sure that
 * each Lock is matched by one Unlock.
 */
#pragma once

#include "Base/Types/ToggleInt.h"
#include "Engine/Core/Observable.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Model/Events/Fwd.h"

namespace Nimb::Model {

// The player cannot move the character while anybody holds it.
class CharacterControllerLock {
public:
    bool Locked() const { return static_cast<bool>(_count); }
    void Lock();
    void Unlock();

    ObservableValue<bool> Observable;

private:
    ToggleInt _count;
};

// Keeps a plain pointer, so the lock must outlive the scope.
class CharacterControllerLockScope {
public:
    explicit CharacterControllerLockScope(CharacterControllerLock& lock) : _lock(&lock) { lock.Lock(); }
    CharacterControllerLockScope(CharacterControllerLockScope&& other) noexcept
        : _lock(std::exchange(other._lock, nullptr)) {}
    CharacterControllerLockScope& operator=(CharacterControllerLockScope&& other) noexcept {
        // The hold that this scope had passes to the other one and ends when that is disposed or
        // destroyed, not at the assignment.
        std::swap(_lock, other._lock);
        return *this;
    }
    ~CharacterControllerLockScope() { Dispose(); }
    void Dispose() {
        // Clearing the pointer first makes a second Dispose do nothing.
        if (auto* lock = std::exchange(_lock, nullptr)) lock->Unlock();
    }

private:
    CharacterControllerLock* _lock;
};

// Holds it once while it is enabled.
class CharacterControllerLockBehaviour : public Component {
public:
    void Lock();
    void Unlock();

    void OnEnable() override { Lock(); }
    // Tries again in case OnEnable could not take the lock; _isHeld prevents a double hold.
    void OnStart() override { Lock(); }
    void OnDisable() override { Unlock(); }
    void OnDestroy() override { Unlock(); }
    static void Describe(ComponentRecord<CharacterControllerLockBehaviour>& record);

private:
    // Scenes without a character have none.
    Optional<CharacterControllerLock> _lock;
    bool _isHeld = false;
};

}
