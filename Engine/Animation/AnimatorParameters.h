#pragma once

#include <optional>
#include <span>
#include <vector>

#include "Engine/Animation/AnimatorController.h"

namespace Nimb::Engine {

// The values of an animator's parameters.
class AnimatorParameters {
public:
    explicit AnimatorParameters(const StateMachine& machine);

    std::span<const AnimatorParameter> All() const { return _machine.Parameters; }
    float Get(int hash) const;
    // False when there is no such parameter.
    bool Set(int hash, float value);

    bool Hold(const std::vector<AnimatorCondition>& conditions) const;
    bool UseTrigger(const std::vector<AnimatorCondition>& conditions) const;
    void ConsumeTriggers(const std::vector<AnimatorCondition>& conditions);

    // A trigger that no parameter stands for; it names a state to act out.
    std::optional<int> UnknownTrigger;

private:
    std::size_t IndexOf(const std::string& name) const;

    const StateMachine& _machine;
    std::vector<int> _hashes;
    std::vector<float> _values;
};

}
