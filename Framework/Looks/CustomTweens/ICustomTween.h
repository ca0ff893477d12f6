#pragma once

#include <string>

#include "Engine/Tasks/Task.h"
#include "Engine/Tweens/Tween.h"
#include "Framework/Looks/Fwd.h"

namespace Nimb::Framework {

// Any animation that can be played, whatever it is made of.
struct ICustomTween {
    virtual ~ICustomTween() = default;
    virtual const std::string& ID() const = 0;
    // In seconds. Whoever waits for the end waits this long.
    virtual float PlayTime() const = 0;
    virtual void Play() = 0;
    virtual void PlayBackward() = 0;
    // Stays where it is.
    virtual void Kill() = 0;
    virtual void Complete(Callbacks callbacks) = 0;
};

namespace CustomTweenExtension {

// End after the play time, even if the animation was killed before.
Task<> PlayAsync(ICustomTween& tween);
Task<> PlayBackwardAsync(ICustomTween& tween);

}

}
