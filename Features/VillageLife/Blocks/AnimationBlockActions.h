/*
 * Declares the block behaviours that drive an animator. They share one base class, which owns the
 * handle and the way to set a trigger, and each subclass adds its own rule for choosing the
 * trigger or the moment. Play, SwitchPlay and OnAction are set off from outside, while the looping
 * block acts at its start and the animal also acts on each update.
 */
#pragma once

#include <string>
#include <vector>

#include "Engine/Animation/Animator.h"
#include "Engine/Injection/Argument.h"
#include "Features/VillageLife/Blocks/BlockActionBehaviour.h"

// Blocks that play an animation when they are set off, or by themselves.
namespace Nimb::Game {

class AnimationBlockActionBehaviour : public BlockActionBehaviour {
public:
    // Const because only the animator changes; the behaviour itself keeps no record of what was
    // played.
    void PlayAnimationWithTrigger(const std::string& trigger) const { _animator->SetTrigger(trigger); }

    void OnStart() override;
    static void Describe(ComponentRecord<AnimationBlockActionBehaviour>& record);

protected:
    Handle<Animator> _animator;
};

class PlayAnimationBlockActionBehaviour : public AnimationBlockActionBehaviour {
public:
    void Play() { PlayAnimationWithTrigger(_trigger); }
    static void Describe(ComponentRecord<PlayAnimationBlockActionBehaviour>& record);

private:
    std::string _trigger;
};

// Another one each time.
class PlaySelectAnimationBlockActionBehaviour : public AnimationBlockActionBehaviour {
public:
    // The numbers are fixed explicitly, and the mode is a described field, so renumbering could
    // change what stored values mean.
    enum class SelectMode {
        RandomDisplay = 0,
        // Never the same twice in a row.
        ControlledRandomDisplay = 1,
        SequentialDisplay = 2
    };

    void Play();
    static void Describe(ComponentRecord<PlaySelectAnimationBlockActionBehaviour>& record);

private:
    // Only computes the index; Play stores it afterwards, and must have checked that there are
    // triggers.
    int SelectIndex() const;

    SelectMode _currentMode = SelectMode::RandomDisplay;
    std::vector<std::string> _triggerParameters;
    // Play sets both to the same index. They differ only before the first play, when -1 stands for
    // nothing played yet.
    int _curIndex = 0, _lastIndex = -1;
};

class SwitchAnimationBlockActionBehaviour : public AnimationBlockActionBehaviour {
public:
    // Goes by _isOn and not by the animator, so a trigger set past these methods does not turn the
    // switch.
    void SwitchPlay() { _isOn ? SwitchOffPlay() : SwitchOnPlay(); }
    void SwitchOnPlay();
    void SwitchOffPlay();
    static void Describe(ComponentRecord<SwitchAnimationBlockActionBehaviour>& record);

private:
    std::string _switchOnTrigger, _switchOffTrigger;
    bool _isOn = false;
};

// All players see the same moment of it.
class SyncLoopAnimationBlockActionBehaviour : public AnimationBlockActionBehaviour, public IBlockInject {
public:
    // The place in the loop is set once here and not corrected later.
    void OnStart() override;
    static void Describe(ComponentRecord<SyncLoopAnimationBlockActionBehaviour>& record);

private:
    Optional<IPlayRoom> _playRoom;
};

// Does something now and then, and something else when it is touched.
class AnimalBlockActionBehaviour : public AnimationBlockActionBehaviour {
public:
    void OnAction();

    void OnUpdate() override;
    static void Describe(ComponentRecord<AnimalBlockActionBehaviour>& record);

private:
    // May be empty, and then the animal only reacts to OnAction.
    std::vector<std::string> _randomTriggerParameters;
    std::string _actionTriggerParameter;
    // In seconds.
    float _nextRandomAnimationStartTime = 5;
    // Time since the last animation, random or touched, as both set it back to zero.
    float _accumTime = 0;
};

}
