/*
 * Keeps one animator's parameter values apart from the state machine, which may be shared and
 * supplies the names, kinds and defaults. Hashes and values lie in the order of the machine's
 * parameters, so one index fits all three. Get and Set look up by hash, conditions by name.
 */
#include "Engine/Animation/AnimatorParameters.h"

#include <algorithm>

#include "Engine/Animation/AnimatorName.h"

namespace Nimb::Engine {

namespace {

bool Passes(ConditionTest test, float value, float limit) {
    switch (test) {
        case ConditionTest::IsSet: return value != 0;
        case ConditionTest::IsNotSet: return value == 0;
        case ConditionTest::Greater: return value > limit;
        case ConditionTest::Less: return value < limit;
        // The comparison is exact, which suits whole numbers; computed fractions may miss the
        // limit by a rounding error.
        case ConditionTest::Equals: return value == limit;
        case ConditionTest::NotEqual: return value != limit;
    }
    // A value outside the named tests passes nothing.
    return false;
}

}

// The machine is kept by reference and must outlive this object.
AnimatorParameters::AnimatorParameters(const StateMachine& machine) : _machine(machine) {
    for (const AnimatorParameter& parameter : machine.Parameters) {
        _hashes.push_back(AnimatorName(parameter.Name).Hash());
        _values.push_back(parameter.Default);
    }
}

float AnimatorParameters::Get(int hash) const {
    const auto found = std::ranges::find(_hashes, hash);
    return found == _hashes.end() ? 0 : _values[static_cast<std::size_t>(found - _hashes.begin())];
}

bool AnimatorParameters::Set(int hash, float value) {
    const auto found = std::ranges::find(_hashes, hash);
    if (found == _hashes.end()) return false;
    _values[static_cast<std::size_t>(found - _hashes.begin())] = value;
    return true;
}

std::size_t AnimatorParameters::IndexOf(const std::string& name) const {
    const auto found = std::ranges::find(_machine.Parameters, name, &AnimatorParameter::Name);
    // An unknown name gives the number of parameters, such as 3 when there are three. Callers must
    // check the index before using it.
    return static_cast<std::size_t>(found - _machine.Parameters.begin());
}

bool AnimatorParameters::Hold(const std::vector<AnimatorCondition>& conditions) const {
    // An empty list holds. A condition on an unknown parameter fails whatever its test, even
    // IsNotSet.
    return std::ranges::all_of(conditions, [&](const AnimatorCondition& condition) {
        const std::size_t index = IndexOf(condition.Parameter);
        return index < _values.size() && Passes(condition.Test, _values[index], condition.Value);
    });
}

bool AnimatorParameters::UseTrigger(const std::vector<AnimatorCondition>& conditions) const {
    // True as soon as one condition names a trigger, whether or not it is set; false for an empty
    // list.
    return std::ranges::any_of(conditions, [&](const AnimatorCondition& condition) {
        const std::size_t index = IndexOf(condition.Parameter);
        return index < _values.size() && _machine.Parameters[index].Kind == ParameterKind::Trigger;
    });
}

void AnimatorParameters::ConsumeTriggers(const std::vector<AnimatorCondition>& conditions) {
    for (const AnimatorCondition& condition : conditions) {
        const std::size_t index = IndexOf(condition.Parameter);
        // Other kinds keep their values: with a trigger at 1 and a float at 3, the trigger drops
        // to 0 and the float stays 3.
        if (index < _values.size() && _machine.Parameters[index].Kind == ParameterKind::Trigger) _values[index] = 0;
    }
}

}
