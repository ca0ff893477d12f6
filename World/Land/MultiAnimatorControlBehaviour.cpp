/*
 * Passes triggers and restarts on to a list of animators, which is either set in the component's
 * data or gathered once on waking. Entries can become null when their animator is destroyed, so
 * each use checks them.
 */
#include "World/Land/MultiAnimatorControlBehaviour.h"

#include "Engine/Animation/AnimatorController.h"
#include "Engine/Objects/SceneObject.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<MultiAnimatorControlBehaviour> registeredMultiAnimatorControlBehaviour;
}

void MultiAnimatorControlBehaviour::OnAwake() {
    if (!_animators.empty()) return;
    // Inactive children are included, so that they can be driven once they are switched on.
    // Children added later are not picked up.
    for (Animator* animator : Owner().GetComponentsInChildren<Animator>(Inactive::Included)) {
        _animators.emplace_back(animator);
    }
}

void MultiAnimatorControlBehaviour::SetTrigger(AnimatorName trigger) {
    for (const Handle<Animator>& animator : _animators) {
        const auto isKnown = [&](const AnimatorParameter& parameter) {
            return AnimatorName(parameter.Name) == trigger;
        };
        if (animator && std::ranges::any_of(animator->Parameters(), isKnown)) animator->SetTrigger(trigger);
    }
}

void MultiAnimatorControlBehaviour::ResetToDefault() {
    for (const Handle<Animator>& animator : _animators) {
        // Animators on inactive objects are skipped, because the switch off and on below would
        // leave them active.
        if (!animator || !animator->Owner().IsActiveSelf()) continue;
        animator->Owner().SetActive(false);
        animator->Owner().SetActive(true);
    }
}

void MultiAnimatorControlBehaviour::Describe(ComponentRecord<MultiAnimatorControlBehaviour>& record) {
    record.Fields<&MultiAnimatorControlBehaviour::_animators>();
}

}
