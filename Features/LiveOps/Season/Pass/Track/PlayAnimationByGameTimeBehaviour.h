#pragma once

#include <string>

#include "Engine/Animation/StateBehaviour.h"
#include "Engine/Records/Record.h"
#include "Features/LiveOps/Season/Fwd.h"

namespace Nimb::Game {

// Lets all loops of a kind move as one, whenever each of them has begun.
class PlayAnimationByGameTimeBehaviour : public StateBehaviour {
public:
    void OnStateEnter(Animator& animator, const AnimatorStateInfo& state, int layer) override;
    void Reset() { _lastState = 0; }
    static void Describe(Record<PlayAnimationByGameTimeBehaviour>& record);

private:
    std::string _targetStateName;
    int _lastState = 0;
};

}
