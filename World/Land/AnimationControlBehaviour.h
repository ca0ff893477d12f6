#pragma once

#include <vector>

#include "Engine/Animation/Fwd.h"
#include "Engine/Core/Event.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Timelines/Fwd.h"
#include "Engine/Tweens/TweenAnimation.h"
#include "World/Land/Fwd.h"

namespace Nimb::Game {

// Lets everything below its object stand still together with the world.
class AnimationControlBehaviour : public Component {
public:
    // To be called once, by whoever makes the object.
    void Initialize(WorldAnimationPauseFlag& flag);

    // What is not active then is left alone by both.
    void Pause();
    void Resume();

    void OnDestroy() override { _subscription.Dispose(); }

private:
    std::vector<Handle<Director>> _directors;
    std::vector<Handle<Animator>> _animators;
    std::vector<Handle<LegacyAnimation>> _animations;
    std::vector<Handle<ParticleSystem>> _particles;
    std::vector<Handle<TweenAnimation>> _tweens;
    Subscription _subscription;
};

}
