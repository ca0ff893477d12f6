/*
 * Takes down the state of an animator and puts it back later: its parameters, the state of each
 * layer and its speed. Values of every kind are kept as floats, and the parameter's own kind
 * decides how they are read and written.
 */
#include "Features/PipoControl/Character/AnimatorSnapshot.h"

#include <algorithm>

#include "Engine/Animation/AnimatorController.h"

namespace Nimb::Game {

namespace {

float Read(const Animator& animator, const AnimatorParameter& parameter) {
    switch (parameter.Kind) {
        case ParameterKind::Float: return animator.GetFloat(parameter.Name);
        case ParameterKind::Int: return static_cast<float>(animator.GetInteger(parameter.Name));
        // Bools end up here, as the constructor passes no triggers in. True is kept as 1, and
        // Write turns whatever is not 0 back into true.
        default: return animator.GetBool(parameter.Name) ? 1 : 0;
    }
}

void Write(Animator& animator, const AnimatorParameter& parameter, float value) {
    switch (parameter.Kind) {
        case ParameterKind::Float: return animator.SetFloat(parameter.Name, value);
        case ParameterKind::Int: return animator.SetInteger(parameter.Name, static_cast<int>(value));
        default: return animator.SetBool(parameter.Name, value != 0);
    }
}

}

AnimatorSnapshot::AnimatorSnapshot(const Animator& animator) : _speed(animator.Speed) {
    for (const AnimatorParameter& parameter : animator.Parameters()) {
        if (parameter.Kind != ParameterKind::Trigger)
            _parameters.emplace_back(parameter.Name, Read(animator, parameter));
    }
    for (int layer = 0; layer < animator.LayerCount(); ++layer) _states.push_back(animator.CurrentState(layer));
}

void AnimatorSnapshot::Apply(Animator& animator) const {
    for (const AnimatorParameter& parameter : animator.Parameters()) {
        // Parameters are matched by name and not by position, so a changed order does no harm.
        const auto kept = std::ranges::find(_parameters, parameter.Name, &std::pair<std::string, float>::first);
        if (kept != _parameters.end()) Write(animator, parameter, kept->second);
    }
    // The loop counts the kept layers, so the animator needs at least as many layers as the one
    // that was captured.
    for (int layer = 0; layer < static_cast<int>(_states.size()); ++layer) {
        const AnimatorStateInfo& state = _states[static_cast<std::size_t>(layer)];
        animator.Play(state.ShortNameHash, layer, state.NormalizedTime);
    }
    // An update of zero length evaluates the states just played without moving their time on.
    animator.Update(0);
    animator.Speed = _speed;
}

}
