/*
 * Counts the holders of the lock and notifies observers only when the first comes or the last
 * goes. The component adds at most one hold of its own.
 */
#include "Model/Events/CharacterControllerLock.h"

namespace Nimb::Model {

namespace {
const RegisterComponent<CharacterControllerLockBehaviour> registeredCharacterControllerLockBehaviour;
}

void CharacterControllerLock::Lock() {
    if (_count.Inc()) Observable.SetAndNotify(true);
}

void CharacterControllerLock::Unlock() {
    if (_count.Dec()) Observable.SetAndNotify(false);
}

void CharacterControllerLockBehaviour::Lock() {
    // The exchange comes last, so _isHeld turns true only when the lock is really taken.
    if (_lock && IsActiveAndEnabled() && !std::exchange(_isHeld, true)) _lock->Lock();
}

void CharacterControllerLockBehaviour::Unlock() {
    // Needs no test of _lock, since _isHeld is true only after Lock found one.
    if (std::exchange(_isHeld, false)) _lock->Unlock();
}

void CharacterControllerLockBehaviour::Describe(ComponentRecord<CharacterControllerLockBehaviour>& record) {
    using Self = CharacterControllerLockBehaviour;
    record.Injects<&Self::_lock>();
    record.Operations<&Self::Lock, &Self::Unlock>();
}

}
