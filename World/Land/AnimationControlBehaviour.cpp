/*
 * Freezes whatever moves below the owner while the world's pause flag is set, and lets it go on
 * afterwards. Initialize ties the component to the flag; Pause fills one list for each kind of
 * animation, and Resume works from those lists alone, so what Pause did not find stays as it is.
 */
#include "World/Land/AnimationControlBehaviour.h"

#include "Engine/Animation/Animator.h"
#include "Engine/Animation/LegacyAnimation.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Rendering/ParticleSystem.h"
#include "Engine/Timelines/Director.h"
#include "World/Land/WorldAnimationPauseFlag.h"

namespace Nimb::Game {

namespace {

const RegisterComponent<AnimationControlBehaviour> registeredAnimationControlBehaviour;

template <class T, class Action>
void CollectAndPause(const SceneObject& object, std::vector<Handle<T>>& paused, Action pause) {
    paused.clear();
    for (T* found : object.GetComponentsInChildren<T>()) {
        paused.emplace_back(found);
        pause(*found);
    }
}

template <class T, class Action>
void ResumeAll(std::vector<Handle<T>>& paused, Action resume) {
    // Taking the list out leaves it empty, so a second Resume does nothing. The handles let
    // targets destroyed during the pause be skipped.
    for (const Handle<T>& target : std::exchange(paused, {})) {
        if (target) resume(*target);
    }
}

}

void AnimationControlBehaviour::Initialize(WorldAnimationPauseFlag& flag) {
    _subscription = flag.OnPauseStateChanged.Subscribe([this](bool isPaused) { isPaused ? Pause() : Resume(); });
    // An object made while the world is already paused would otherwise keep moving until the next
    // change.
    if (flag.Paused()) Pause();
}

void AnimationControlBehaviour::Pause() {
    CollectAndPause(Owner(), _directors, [](Director& director) { director.Pause(); });
    CollectAndPause(Owner(), _animators, [](Animator& animator) { animator.SetEnabled(false); });
    CollectAndPause(Owner(), _animations, [](LegacyAnimation& animation) { animation.SetEnabled(false); });
    CollectAndPause(Owner(), _particles, [](ParticleSystem& particles) { particles.Owner().SetActive(false); });
    CollectAndPause(Owner(), _tweens, [](TweenAnimation& tween) { tween.Pause(); });
}

void AnimationControlBehaviour::Resume() {
    ResumeAll(_directors, [](Director& director) { director.Resume(); });
    ResumeAll(_animators, [](Animator& animator) { animator.SetEnabled(true); });
    ResumeAll(_animations, [](LegacyAnimation& animation) { animation.SetEnabled(true); });
    ResumeAll(_particles, [](ParticleSystem& particles) { particles.Owner().SetActive(true); });
    ResumeAll(_tweens, [](TweenAnimation& tween) { tween.Play(); });
}

}
