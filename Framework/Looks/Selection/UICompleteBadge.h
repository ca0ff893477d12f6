#pragma once

#include "Engine/Objects/Component.h"
#include "Engine/Tasks/Task.h"
#include "Framework/Looks/Fwd.h"

namespace Nimb::Framework {

// The sign that something is done. It plays its animation only in the moment when that happens.
class UICompleteBadge : public Component {
public:
    void LoadContents(bool completed);
    void PlayCompleteAnimation();
    Task<> PlayAndWaitCompleteAnimationAsync();
    static void Describe(ComponentRecord<UICompleteBadge>& record);

private:
    void ShowFrom(float normalizedTime);

    Handle<Animator> _animator;
};

}
