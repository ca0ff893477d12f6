/*
 * Passes an animator's state hooks on as events that carry the short name hash; OnStateChanged is
 * raised on exit, with the state being left.
 */
#include "Base/Scenes/AnimationLayerBehaviour.h"

namespace Nimb::Base {

void AnimationLayerBehaviour::OnStateEnter(Animator&, const AnimatorStateInfo& state, int) {
    OnStateEntered(state.ShortNameHash);
}

void AnimationLayerBehaviour::OnStateExit(Animator&, const AnimatorStateInfo& state, int) {
    OnStateChanged(state.ShortNameHash);
}

namespace {
const RegisterKind<StateBehaviour, AnimationLayerBehaviour> registeredAnimationLayerBehaviour;
}

}
