#pragma once

#include "Engine/Core/Event.h"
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
    // Keeps the screen covered, if it is, until the new scene has something to show. Not for good, though.
    static Subscription Hold();
    // As long as it is held, the player sees and reaches what lies below, whether the screen is covered or not.
    static Subscription StepAside();

    // Both throw a SceneObjectDestroyedException when it is destroyed meanwhile.
    Task<> PlayForwardAsync(float timeScale);
    Task<> PlayBackwardAsync(float timeScale);

private:
    static SceneTransitioner& Create();
    static void AddToAsides(int count);
    Task<> WaitForHolders();

    Tween _tween;
    int _holders = 0;
};

}
