#pragma once

#include "Base/Scenes/SceneObjectGroup.h"
#include "Engine/Animation/Animator.h"
#include "Engine/Interface/Button.h"
#include "Engine/Tweens/TweenAnimation.h"
#include "Framework/Looks/States/SimpleFSM.h"

// State machines of what is there, reacts or plays. None of them has anything to animate.
namespace Nimb::Framework {

struct ParameterState {
    int State = 0;
    static void Describe(Record<ParameterState>& record);
};
struct InteractiveState {
    bool Value = false;
    static void Describe(Record<InteractiveState>& record);
};
struct EnabledState {
    bool Enabled = false;
    static void Describe(Record<EnabledState>& record);
};
struct ActiveState {
    bool Active = false;
    static void Describe(Record<ActiveState>& record);
};

struct PlayingState {
    Handle<TweenAnimation> Animation;
    // To its start, where it waits.
    bool Rewind = false;
    static void Describe(Record<PlayingState>& record);
};

// Leaves the look to an animator, which gets the number by a parameter.
class SimpleFSMAnimatorSetParameter : public TargetFSM<ParameterState, Animator> {
public:
    // The names of all that could be chosen.
    std::vector<std::string> GetParameterDropdown() const;
    static void Describe(ComponentRecord<SimpleFSMAnimatorSetParameter>& record);

private:
    void Show(const StateDef& row) override;

    std::string _parameter;
};

class SimpleFSMButtonInteractive : public TargetFSM<InteractiveState, Button> {
    void Show(const StateDef& row) override;
};

class SimpleFSMComponentEnabled : public TargetFSM<EnabledState, Component> {
    void Show(const StateDef& row) override;
};

class SimpleFSMGroupSetActive : public TargetFSM<ActiveState, SceneObjectGroup> {
    void Show(const StateDef& row) override;
};

class SimpleFSMSetActive : public TargetFSM<ActiveState, SceneObject> {
    void Show(const StateDef& row) override;
};

// States without an animation change nothing.
class SimpleFSMPlayTween : public SimpleFSM<PlayingState> {
    void Show(const StateDef& row) override;
};

}
