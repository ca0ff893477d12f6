#include "Engine/Rooms/NetworkAnimator.h"

#include "Engine/Animation/Animator.h"
#include "Engine/Animation/AnimatorController.h"
#include "Engine/Objects/SceneObject.h"

namespace Nimb::Engine {

NetworkAnimator::NetworkAnimator() : _values(*this, {}, &NetworkAnimator::Show) {
    Direction = SyncDirection::OwnerToServer;
    _subscription = _triggers.Changed.Subscribe(
        [this](SyncOperation, const std::int32_t& trigger, const bool&) { ShowTrigger(trigger); });
}

Animator* NetworkAnimator::FindAnimator() const { return Owner().GetComponentInChildren<Animator>(Inactive::Included); }

void NetworkAnimator::ShowTrigger(AnimatorName trigger) const {
    if (Animator* animator = FindAnimator()) animator->SetTrigger(trigger);
}

void NetworkAnimator::SetTrigger(AnimatorName trigger) {
    // Clients hear of their own change.
    if (!IsClient()) ShowTrigger(trigger);
    _triggers.Raise(trigger.Hash());
}

void NetworkAnimator::OnLateUpdate() {
    if (!IsServer() && !IsClient()) return;
    const Animator* found = IsWrittenHere() ? FindAnimator() : nullptr;
    if (!found) return;
    const Animator& animator = *found;
    std::vector<float> values;
    for (const AnimatorParameter& parameter : animator.Parameters()) {
        const AnimatorName name = parameter.Name;
        switch (parameter.Kind) {
            case ParameterKind::Float: values.push_back(animator.GetFloat(name)); break;
            case ParameterKind::Int: values.push_back(static_cast<float>(animator.GetInteger(name))); break;
            default: values.push_back(parameter.Kind == ParameterKind::Bool && animator.GetBool(name));
        }
    }
    _values = std::move(values);
}

void NetworkAnimator::Show(const std::vector<float>&, const std::vector<float>& values) {
    Animator* found = IsWrittenHere() ? nullptr : FindAnimator();
    if (!found) return;
    Animator& animator = *found;
    const auto parameters = animator.Parameters();
    for (std::size_t i = 0; i < parameters.size() && i < values.size(); ++i) {
        const AnimatorName name = parameters[i].Name;
        if (parameters[i].Kind == ParameterKind::Float) animator.SetFloat(name, values[i]);
        if (parameters[i].Kind == ParameterKind::Int) animator.SetInteger(name, static_cast<int>(values[i]));
        if (parameters[i].Kind == ParameterKind::Bool) animator.SetBool(name, values[i] != 0);
    }
}

}
