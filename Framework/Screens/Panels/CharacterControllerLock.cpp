/*
 * Counts each component at most once on the shared lock, however often it is asked.
 */
#include "Framework/Screens/Panels/CharacterControllerLock.h"

#include "Engine/Objects/ComponentRecord.h"

namespace Nimb::Framework {

namespace {
const RegisterComponent<CharacterControllerLockBehaviour> registeredCharacterControllerLockBehaviour;
}

void CharacterControllerLockBehaviour::Lock() {
    // The exchange comes last, so the flag is set only when the lock is really taken. Unlock
    // relies on that when it uses _lock unchecked.
    if (_lock && IsActiveAndEnabled() && !std::exchange(_isHeld, true)) _lock->Lock();
}

void CharacterControllerLockBehaviour::Unlock() {
    if (std::exchange(_isHeld, false)) _lock->Unlock();
}

void CharacterControllerLockBehaviour::Describe(ComponentRecord<CharacterControllerLockBehaviour>& record) {
    record.Inject(&CharacterControllerLockBehaviour::_lock);
}

}
