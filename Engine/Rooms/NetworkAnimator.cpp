#include "Engine/Rooms/NetworkAnimator.h"

#include "Engine/Animation/Animator.h"
#include "Engine/Animation/AnimatorController.h"
#include "Engine/Objects/SceneObject.h"

namespace Nimb::Engine {

NetworkAnimator::NetworkAnimator() : _values(*this, {}, &NetworkAnimator::Show) {
    Direction = SyncDirection::OwnerToServer;
    _subscription = _triggers.Changed.Subscribe(
        [this](SyncOperation, const std::int32_t& trigger, const bool&) { FindAnimator().SetTrigger(trigger); });
}

Animator& NetworkAnimator::FindAnimator() const {
    if (auto* animator = Owner().GetComponentInChildren<Animator>(Inactive::Included)) return *animator;
    throw InvalidOperationException("There is no animator to follow.");
}

void NetworkAnimator::SetTrigger(AnimatorName trigger) {
    // Clients hear of their own change.
    if (!IsClient()) FindAnimator().SetTrigger(trigger);
    _triggers.Raise(trigger.Hash());
}

void NetworkAnimator::OnLateUpdate() {
    if (!IsServer() && !IsClient()) return;
    if (!IsWrittenHere()) return;
    const Animator& animator = FindAnimator();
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
    if (IsWrittenHere()) return;
    Animator& animator = FindAnimator();
    const auto parameters = animator.Parameters();
    for (std::size_t i = 0; i < parameters.size() && i < values.size(); ++i) {
        const AnimatorName name = parameters[i].Name;
        if (parameters[i].Kind == ParameterKind::Float) animator.SetFloat(name, values[i]);
        if (parameters[i].Kind == ParameterKind::Int) animator.SetInteger(name, static_cast<int>(values[i]));
        if (parameters[i].Kind == ParameterKind::Bool) animator.SetBool(name, values[i] != 0);
    }
}

}
