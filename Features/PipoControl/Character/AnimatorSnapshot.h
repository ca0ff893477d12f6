#pragma once

#include <string>
#include <utility>
#include <vector>

#include "Engine/Animation/Animator.h"
#include "Features/PipoControl/Fwd.h"

namespace Nimb::Game {

// What an animator was at, without its triggers.
class AnimatorSnapshot {
public:
    explicit AnimatorSnapshot(const Animator& animator);

    // Leaves out parameters that the animator does not have any more.
    void Apply(Animator& animator) const;

private:
    std::vector<std::pair<std::string, float>> _parameters;
    std::vector<AnimatorStateInfo> _states;
    float _speed;
};

}
