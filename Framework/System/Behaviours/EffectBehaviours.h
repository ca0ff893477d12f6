#pragma once

#include <string>

#include "Engine/Animation/AnimatorName.h"
#include "Engine/Objects/Component.h"
#include "Framework/System/Fwd.h"

namespace Nimb::Framework {

// How long the next effect waits for this one.
class EffectNextWaitDelayValueBehaviour : public Component {
public:
    // In seconds.
    float Delay = 0;

    static void Describe(ComponentRecord<EffectNextWaitDelayValueBehaviour>& record);
};

// Begins its animator's default state anew whenever it is shown.
class UseKeepAnimatorControllerStateOnDisable : public Component {
public:
    // After the name has changed.
    void UpdateDefaultStateHash() { _defaultStateHash = _defaultStateName; }
    void PlayDefaultState();

    void OnAwake() override;
    void OnEnable() override { PlayDefaultState(); }
    static void Describe(ComponentRecord<UseKeepAnimatorControllerStateOnDisable>& record);

private:
    Handle<Animator> _animator;
    std::string _defaultStateName = "Idle";
    AnimatorName _defaultStateHash = 0;
};

}
