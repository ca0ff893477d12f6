/*
 * Registers two components for effects and describes their fields. The one with an animator
 * prepares the hash of its default state on awaking, and plays that state each time it is enabled.
 */
#include "Framework/System/Behaviours/EffectBehaviours.h"

#include "Engine/Animation/Animator.h"
#include "Engine/Objects/ComponentRecord.h"

namespace Nimb::Framework {

namespace {
const RegisterComponent<EffectNextWaitDelayValueBehaviour> registeredEffectNextWaitDelayValueBehaviour;
const RegisterComponent<UseKeepAnimatorControllerStateOnDisable> registeredUseKeepAnimatorControllerStateOnDisable;
}

void EffectNextWaitDelayValueBehaviour::Describe(ComponentRecord<EffectNextWaitDelayValueBehaviour>& record) {
    record.Fields<&EffectNextWaitDelayValueBehaviour::Delay>();
}

void UseKeepAnimatorControllerStateOnDisable::OnAwake() {
    _animator->KeepsStateOnDisable = true;
    // The hash is no described field, so it has to be derived from the name before
    // PlayDefaultState uses it. Until then it is 0.
    UpdateDefaultStateHash();
}

void UseKeepAnimatorControllerStateOnDisable::PlayDefaultState() {
    _animator->Play(_defaultStateHash);
    // Shows the pose in this frame.
    _animator->Update(0);
}

void UseKeepAnimatorControllerStateOnDisable::Describe(
    ComponentRecord<UseKeepAnimatorControllerStateOnDisable>& record) {
    using Self = UseKeepAnimatorControllerStateOnDisable;
    record.Fields<&Self::_animator, &Self::_defaultStateName>();
}

}
