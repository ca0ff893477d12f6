#pragma once

#include "Base/Scenes/SceneObjectGroup.h"
#include "Engine/Animation/Animator.h"
#include "Engine/Interface/Button.h"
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

// Leaves the look to an animator, which gets the number by a parameter.
class SimpleFSMAnimatorSetParameter : public SimpleFSM<ParameterState, Animator> {
public:
    // The names of all that could be chosen.
    std::vector<std::string> GetParameterDropdown() const;
    static void Describe(ComponentRecord<SimpleFSMAnimatorSetParameter>& record);

private:
    void Show(const StateDef& row) override;

    std::string _parameter;
};

class SimpleFSMButtonInteractive : public SimpleFSM<InteractiveState, Button> {
    void Show(const StateDef& row) override;
};

class SimpleFSMComponentEnabled : public SimpleFSM<EnabledState, Component> {
    void Show(const StateDef& row) override;
};

class SimpleFSMGroupSetActive : public SimpleFSM<ActiveState, SceneObjectGroup> {
    void Show(const StateDef& row) override;
};

class SimpleFSMSetActive : public SimpleFSM<ActiveState, SceneObject> {
    void Show(const StateDef& row) override;
};

}
