#pragma once

#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "Engine/Animation/AnimationClip.h"

namespace Nimb::Engine {

enum class ParameterKind { Float, Int, Bool, Trigger };
struct AnimatorParameter {
    std::string Name;
    ParameterKind Kind = ParameterKind::Float;
    float Default = 0;

    static void Describe(Record<AnimatorParameter>& record);
};

enum class ConditionTest { IsSet, IsNotSet, Greater, Less, Equals, NotEqual };
struct AnimatorCondition {
    std::string Parameter;
    ConditionTest Test = ConditionTest::IsSet;
    float Value = 0;

    static void Describe(Record<AnimatorCondition>& record);
};

struct AnimatorTransition {
    std::string To;
    // All must hold. Triggers are used up.
    std::vector<AnimatorCondition> Conditions;
    // In loops of the state that is left. Without conditions it is the end of the state.
    std::optional<float> ExitTime;
    // How long both states blend, in seconds.
    float Duration = 0;

    static void Describe(Record<AnimatorTransition>& record);
};

struct AnimatorState {
    // The length of a state without a clip: long enough to be seen, and soon over for those who wait for its end.
    static constexpr float ShortLength = 0.25f;

    std::string Name;
    std::string Clip;
    float Speed = 1;
    bool Loops = false;
    std::vector<AnimatorTransition> Transitions;
    std::vector<std::shared_ptr<StateBehaviour>> Behaviours;

    static void Describe(Record<AnimatorState>& record);
};

struct AnimatorLayer {
    std::string Name;
    // The first one when it is empty.
    std::string DefaultState;
    std::vector<AnimatorState> States;
    // From whatever state the layer is in. They go before the state's own.
    std::vector<AnimatorTransition> AnyStateTransitions;
    std::vector<std::shared_ptr<StateBehaviour>> Behaviours;

    // Null when there is none.
    const AnimatorState* FindState(int hash) const;
    const AnimatorState* FindState(std::string_view name) const;

    static void Describe(Record<AnimatorLayer>& record);
};

struct StateMachine {
    std::vector<AnimatorParameter> Parameters;
    // Later ones cover what earlier ones move.
    std::vector<AnimatorLayer> Layers;

    static void Describe(Record<StateMachine>& record);
};

// States, and the clips that they name. Controllers may share their states and differ in clips.
class AnimatorController : public Asset {
public:
    using Asset::Asset;

    std::shared_ptr<StateMachine> Machine;
    std::vector<std::shared_ptr<AnimationClip>> Clips;
    // States and triggers that it does not know are played all the same, as short states without a clip.
    bool ActsOutUnknownStates = false;

    // Null when there is none.
    AnimationClip* FindClip(std::string_view name) const;
    // The same states with other clips of the same names; the rest stays.
    std::shared_ptr<AnimatorController> WithClips(std::vector<std::shared_ptr<AnimationClip>> clips) const;

    static void Describe(Record<AnimatorController>& record);

private:
    void Complete();
    void TakeOver(const AnimatorController& original);

    Handle<AnimatorController> _original;
};

// What a state of a default controller does when it is played.
struct AnimatorStep {
    std::string State;
    // Leads to the state. May be empty.
    std::string Trigger = {};
    // Called one after the other on the components of the animated object.
    std::vector<std::string> Operations = {};
};

// Stands in where nobody has drawn an animation yet: each state is over soon, does what code waits for, and gives way
// to an idle state.
std::shared_ptr<AnimatorController> MakeDefaultController(const std::vector<AnimatorStep>& steps = {});

}
