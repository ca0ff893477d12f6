/*
 * Describes the data of controllers for records, and finds, combines and builds controllers. A
 * controller pairs a state machine with clips. One that is based on another shares its machine and
 * adds the clips that it lacks, whether it was read with an original or made by WithClips. The
 * default controller is built in code from steps: each has a short state that gives way to idle,
 * and may have a trigger that leads there.
 */
#include "Engine/Animation/AnimatorController.h"

#include <algorithm>

#include "Engine/Animation/AnimatorName.h"
#include "Engine/Animation/StateBehaviour.h"

namespace Nimb::Engine {

void AnimatorParameter::Describe(Record<AnimatorParameter>& record) {
    using Self = AnimatorParameter;
    record.Field("name", &Self::Name);
    record.Field("kind", &Self::Kind);
    record.Field("default", &Self::Default);
}

void AnimatorCondition::Describe(Record<AnimatorCondition>& record) {
    using Self = AnimatorCondition;
    record.Field("parameter", &Self::Parameter);
    record.Field("test", &Self::Test);
    record.Field("value", &Self::Value);
}

void AnimatorTransition::Describe(Record<AnimatorTransition>& record) {
    using Self = AnimatorTransition;
    record.Field("to", &Self::To);
    record.Field("conditions", &Self::Conditions);
    record.Field("exitTime", &Self::ExitTime);
    record.Field("duration", &Self::Duration);
}

void AnimatorState::Describe(Record<AnimatorState>& record) {
    using Self = AnimatorState;
    record.Field("name", &Self::Name);
    record.Field("clip", &Self::Clip);
    record.Field("speed", &Self::Speed);
    record.Field("loops", &Self::Loops);
    record.Field("transitions", &Self::Transitions);
    record.Field("behaviours", &Self::Behaviours);
}

void AnimatorLayer::Describe(Record<AnimatorLayer>& record) {
    using Self = AnimatorLayer;
    record.Field("name", &Self::Name);
    record.Field("defaultState", &Self::DefaultState);
    record.Field("states", &Self::States);
    record.Field("anyStateTransitions", &Self::AnyStateTransitions);
    record.Field("behaviours", &Self::Behaviours);
}

const AnimatorState* AnimatorLayer::FindState(int hash) const {
    // Each name is hashed anew on every call. Should two names have the same hash, the earlier
    // state is found.
    const auto found = std::ranges::find_if(
        States, [&](const AnimatorState& state) { return AnimatorName(state.Name).Hash() == hash; });
    return found == States.end() ? nullptr : &*found;
}

const AnimatorState* AnimatorLayer::FindState(std::string_view name) const {
    const auto found = std::ranges::find(States, name, &AnimatorState::Name);
    return found == States.end() ? nullptr : &*found;
}

void StateMachine::Describe(Record<StateMachine>& record) {
    using Self = StateMachine;
    record.Field("parameters", &Self::Parameters);
    record.Field("layers", &Self::Layers);
}

void AnimatorController::Describe(Record<AnimatorController>& record) {
    using Self = AnimatorController;
    record.Field("name", &Self::Name);
    record.Field("machine", &Self::Machine);
    record.Field("original", &Self::_original);
    record.Field("clips", &Self::Clips);
    record.AfterReading<&Self::Complete>();
}

void AnimatorController::Complete() {
    // This has to wait until reading is done, since the controller's own clips must be there to
    // take precedence. Without an original, the machine that was read stays.
    if (_original) TakeOver(*_original);
}

void AnimatorController::TakeOver(const AnimatorController& original) {
    // Only the pointer is copied, so a change to the machine shows in every controller that shares
    // it.
    Machine = original.Machine;
    ActsOutUnknownStates = original.ActsOutUnknownStates;
    for (const auto& clip : original.Clips) {
        // Clips that are already here win over those of the same name. With an own "Run" and an
        // original that has "Run" and "Jump", the result is the own "Run" and the original's
        // "Jump".
        if (!FindClip(clip->Name)) Clips.push_back(clip);
    }
}

AnimationClip* AnimatorController::FindClip(std::string_view name) const {
    const auto found = std::ranges::find_if(Clips, [&](const auto& clip) { return clip->Name == name; });
    return found == Clips.end() ? nullptr : found->get();
}

std::shared_ptr<AnimatorController> AnimatorController::WithClips(
    std::vector<std::shared_ptr<AnimationClip>> clips) const {
    auto controller = std::make_shared<AnimatorController>(Name);
    // The clips must go in before the takeover, which adds only names that are not there yet.
    // Assigned afterwards, they would throw away everything taken over. The result is a snapshot:
    // clips that this controller gains later do not reach it.
    controller->Clips = std::move(clips);
    controller->TakeOver(*this);
    return controller;
}

namespace {

std::shared_ptr<AnimationClip> MakeStepClip(const AnimatorStep& step) {
    auto clip = std::make_shared<AnimationClip>(step.State, AnimatorState::ShortLength);
    // The extra one keeps the events off both ends of the clip. Four operations in 0.25 seconds
    // are 0.05 apart, at 0.05, 0.1, 0.15 and 0.2. It also avoids a division by zero when there are
    // no operations.
    const float distance = clip->Length / static_cast<float>(step.Operations.size() + 1);
    for (const std::string& operation : step.Operations) {
        // The events added so far give the place of the next one, so the operations are called in
        // the order of the step.
        clip->AddEvent({distance * static_cast<float>(clip->Events().size() + 1), operation, {}});
    }
    return clip;
}

}

std::shared_ptr<AnimatorController> MakeDefaultController(const std::vector<AnimatorStep>& steps) {
    auto controller = std::make_shared<AnimatorController>("Default");
    controller->ActsOutUnknownStates = true;
    controller->Machine = std::make_shared<StateMachine>();
    // The reference stays valid because no further layer is added below.
    AnimatorLayer& layer = controller->Machine->Layers.emplace_back();
    // DefaultState is left empty, so the first state counts as the default, and idle must
    // therefore be added before the steps.
    layer.States.push_back({.Name = "Idle"});
    for (const AnimatorStep& step : steps) {
        controller->Clips.push_back(MakeStepClip(step));
        if (!layer.FindState(step.State)) {
            // Steps may share a state, which is added just once. The clip is found by the state's
            // name, and the transition has neither conditions nor an exit time, so it is taken at
            // the end of the state.
            layer.States.push_back({.Name = step.State, .Clip = step.State, .Transitions = {{.To = "Idle"}}});
        }
        // A step without a trigger gets no transition into its state, which is then reached by
        // playing it by name.
        if (step.Trigger.empty()) continue;
        controller->Machine->Parameters.push_back({step.Trigger, ParameterKind::Trigger});
        // The condition's test defaults to IsSet, so the transition is due as soon as the trigger
        // is not 0.
        layer.AnyStateTransitions.push_back({.To = step.State, .Conditions = {{step.Trigger}}});
    }
    return controller;
}

}
