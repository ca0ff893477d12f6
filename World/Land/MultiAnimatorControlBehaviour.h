#pragma once

#include <vector>

#include "Engine/Animation/Animator.h"
#include "Engine/Objects/ComponentRecord.h"
#include "World/Land/Fwd.h"

namespace Nimb::Game {

// Drives several animators of one object together.
class MultiAnimatorControlBehaviour : public Component {
public:
    // On those that know it.
    void SetTrigger(AnimatorName trigger);
    // Starts all active ones anew.
    void ResetToDefault();

    // Takes all animators below when none were set.
    void OnAwake() override;
    static void Describe(ComponentRecord<MultiAnimatorControlBehaviour>& record);

private:
    std::vector<Handle<Animator>> _animators;
};

}
