#pragma once

#include "Engine/Animation/Animator.h"
#include "Engine/Records/Kinds.h"

namespace Nimb::Engine {

// Hears what happens to a state of an animator, or to all states of a layer. Every animator has a copy of its own, with
// the fields that the controller gives it. A class joins by a line in its source file:
//     const RegisterKind<StateBehaviour, RandomLoopStartBehaviour> registered;
class StateBehaviour : public Object {
public:
    using WithKinds = StateBehaviour;

    virtual void OnStateEnter(Animator&, const AnimatorStateInfo&, int /*layer*/) {}
    // In every frame behind the one in which it was entered.
    virtual void OnStateUpdate(Animator&, const AnimatorStateInfo&, int /*layer*/) {}
    virtual void OnStateExit(Animator&, const AnimatorStateInfo&, int /*layer*/) {}
};

}
