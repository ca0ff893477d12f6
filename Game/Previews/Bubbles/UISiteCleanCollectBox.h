#pragma once

#include <string>

#include "Engine/Animation/Animator.h"
#include "Engine/Tasks/Task.h"
#include "Game/Previews/Fwd.h"

namespace Nimb::Game {

// The box in which something found on the land waits for the player. Buttons and animations call its operations.
class UISiteCleanCollectBox : public Component {
public:
    float CollectedDurationSec = 0;

    void PlayAppear() { _animator->SetTrigger(_appearTrigger); }
    void PlayTap() { _animator->SetTrigger(_tapTrigger); }
    void PlayCollected() { _animator->SetTrigger(_collectedTrigger); }
    void PlayDisable() { _animator->SetTrigger(_disableTrigger); }
    // In seconds.
    Task<> PlayDisableAsync(float delay);
    static void Describe(ComponentRecord<UISiteCleanCollectBox>& record);

private:
    Handle<Animator> _animator;
    std::string _appearTrigger, _tapTrigger, _collectedTrigger, _disableTrigger;
};

}
