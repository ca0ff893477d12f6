#pragma once

#include "Engine/Objects/Component.h"
#include "Engine/Tasks/Task.h"
#include "Engine/Tweens/Tween.h"
#include "Framework/System/Fwd.h"

namespace Nimb::Framework {

// Covers the whole screen, also while the scene below is changed for another.
class SceneTransitioner : public Component {
public:
    // Made on first use, and anew after it has uncovered the screen.
    static SceneTransitioner& Instance();

    // Both throw a SceneObjectDestroyedException when it is destroyed meanwhile.
    Task<> PlayForwardAsync(float timeScale);
    Task<> PlayBackwardAsync(float timeScale);

private:
    static SceneTransitioner& Create();

    Tween _tween;
};

}
