#pragma once

namespace Nimb::Game {

// The effects that the animations of a Pipo ask for.
struct IPipoAnimationEffects {
    virtual ~IPipoAnimationEffects() = default;
    // While something else plays the animations.
    virtual void SetIgnoreDestroyVfxAllFromAnimationEvent(bool ignore) = 0;
};

}
