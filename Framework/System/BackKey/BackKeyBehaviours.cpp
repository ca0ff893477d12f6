/*
 * Ties entries on a BackKeyHandler to the life of components: they are pushed on enabling and
 * erased on disabling, with the component as owner.
 */
#include "Framework/System/BackKey/BackKeyBehaviours.h"

#include "Framework/System/BackKey/BackKeyHandler.h"

namespace Nimb::Framework {

namespace {
const RegisterComponent<BackKeyIgnoreBehaviour> registeredBackKeyIgnoreBehaviour;
const RegisterComponent<MuteBackKeyIgnoreBehaviour> registeredMuteBackKeyIgnoreBehaviour;
const RegisterComponent<BackKeyBlockBehaviour> registeredBackKeyBlockBehaviour;
const RegisterComponent<BackKeyTriggerBehaviour> registeredBackKeyTriggerBehaviour;
}

void BackKeyBlockBehaviour::OnEnable() {
    // Returns true while active, which ends the search without doing anything.
    _backKeyHandler->PushOptional(*this, [this] { return IsActiveAndEnabled(); });
}

void BackKeyBlockBehaviour::OnDisable() { _backKeyHandler->Erase(*this); }

void BackKeyBlockBehaviour::Describe(ComponentRecord<BackKeyBlockBehaviour>& record) {
    record.Injects<&BackKeyBlockBehaviour::_backKeyHandler>();
}

void BackKeyTriggerBehaviour::Activate() {
    // The handler is tested first, so that without one _isActivated stays false and OnStart can
    // try again after OnEnable.
    if (!_backKeyHandler || std::exchange(_isActivated, true)) return;
    _backKeyHandler->PushOptional(*this, [this] {
        if (!IsActiveAndEnabled()) return false;
        Invoke();
        return true;
    });
}

void BackKeyTriggerBehaviour::Deactivate() {
    // OnDisable and OnDestroy both come here; the exchange lets only the first one erase.
    if (std::exchange(_isActivated, false)) _backKeyHandler->Erase(*this);
}

void BackKeyTriggerBehaviour::Describe(ComponentRecord<BackKeyTriggerBehaviour>& record) {
    record.Extends<TriggerBehaviourBase>();
    record.Injects<&BackKeyTriggerBehaviour::_backKeyHandler>();
}

}
