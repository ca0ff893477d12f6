#pragma once

#include "Engine/Animation/StateBehaviour.h"
#include "Engine/Core/Event.h"

namespace Nimb::Base {

using namespace Engine;

// Stands on a layer of an animator and tells which states it enters and leaves, by the hashes of their names.
class AnimationLayerBehaviour : public StateBehaviour {
public:
    Event<int> OnStateEntered;
    Event<int> OnStateChanged;

    void OnStateEnter(Animator& animator, const AnimatorStateInfo& state, int layer) override;
    void OnStateExit(Animator& animator, const AnimatorStateInfo& state, int layer) override;
    static void Describe(Record<AnimationLayerBehaviour>&) {}
};

}
