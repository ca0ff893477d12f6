#include "Engine/Animation/AnimatorController.h"

#include <algorithm>

#include "Engine/Animation/AnimatorName.h"
#include "Engine/Animation/StateBehaviour.h"

namespace Nimb::Engine {

void AnimatorParameter::Describe(Record<AnimatorParameter>& record) {
    record.Field("name", &AnimatorParameter::Name);
    record.Field("kind", &AnimatorParameter::Kind);
    record.Field("default", &AnimatorParameter::Default);
}

void AnimatorCondition::Describe(Record<AnimatorCondition>& record) {
    record.Field("parameter", &AnimatorCondition::Parameter);
    record.Field("test", &AnimatorCondition::Test);
    record.Field("value", &AnimatorCondition::Value);
}

void AnimatorTransition::Describe(Record<AnimatorTransition>& record) {
    record.Field("to", &AnimatorTransition::To);
    record.Field("conditions", &AnimatorTransition::Conditions);
    record.Field("exitTime", &AnimatorTransition::ExitTime);
    record.Field("duration", &AnimatorTransition::Duration);
}

void AnimatorState::Describe(Record<AnimatorState>& record) {
    record.Field("name", &AnimatorState::Name);
    record.Field("clip", &AnimatorState::Clip);
    record.Field("speed", &AnimatorState::Speed);
    record.Field("loops", &AnimatorState::Loops);
    record.Field("transitions", &AnimatorState::Transitions);
    record.Field("behaviours", &AnimatorState::Behaviours);
}

void AnimatorLayer::Describe(Record<AnimatorLayer>& record) {
    record.Field("name", &AnimatorLayer::Name);
    record.Field("defaultState", &AnimatorLayer::DefaultState);
    record.Field("states", &AnimatorLayer::States);
    record.Field("anyStateTransitions", &AnimatorLayer::AnyStateTransitions);
    record.Field("behaviours", &AnimatorLayer::Behaviours);
}

const AnimatorState* AnimatorLayer::FindState(int hash) const {
    const auto found = std::ranges::find_if(
        States, [&](const AnimatorState& state) { return AnimatorName(state.Name).Hash() == hash; });
    return found == States.end() ? nullptr : &*found;
}

const AnimatorState* AnimatorLayer::FindState(std::string_view name) const {
    const auto found = std::ranges::find(States, name, &AnimatorState::Name);
    return found == States.end() ? nullptr : &*found;
}

void StateMachine::Describe(Record<StateMachine>& record) {
    record.Field("parameters", &StateMachine::Parameters);
    record.Field("layers", &StateMachine::Layers);
}

void AnimatorController::Describe(Record<AnimatorController>& record) {
    record.Field("name", &AnimatorController::Name);
    record.Field("machine", &AnimatorController::Machine);
    record.Field("original", &AnimatorController::_original);
    record.Field("clips", &AnimatorController::Clips);
    record.AfterReading<&AnimatorController::Complete>();
}

void AnimatorController::Complete() {
    if (_original) TakeOver(*_original);
}

void AnimatorController::TakeOver(const AnimatorController& original) {
    Machine = original.Machine;
    ActsOutUnknownStates = original.ActsOutUnknownStates;
    for (const auto& clip : original.Clips) {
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
    controller->Clips = std::move(clips);
    controller->TakeOver(*this);
    return controller;
}

namespace {

std::shared_ptr<AnimationClip> MakeStepClip(const AnimatorStep& step) {
    auto clip = std::make_shared<AnimationClip>(step.State, AnimatorState::ShortLength);
    const float distance = clip->Length / static_cast<float>(step.Operations.size() + 1);
    for (const std::string& operation : step.Operations) {
        clip->AddEvent({distance * static_cast<float>(clip->Events().size() + 1), operation, {}});
    }
    return clip;
}

}

std::shared_ptr<AnimatorController> MakeDefaultController(const std::vector<AnimatorStep>& steps) {
    auto controller = std::make_shared<AnimatorController>("Default");
    controller->ActsOutUnknownStates = true;
    controller->Machine = std::make_shared<StateMachine>();
    AnimatorLayer& layer = controller->Machine->Layers.emplace_back();
    layer.States.push_back({.Name = "Idle"});
    for (const AnimatorStep& step : steps) {
        controller->Clips.push_back(MakeStepClip(step));
        if (!layer.FindState(step.State)) {
            layer.States.push_back({.Name = step.State, .Clip = step.State, .Transitions = {{.To = "Idle"}}});
        }
        if (step.Trigger.empty()) continue;
        controller->Machine->Parameters.push_back({step.Trigger, ParameterKind::Trigger});
        layer.AnyStateTransitions.push_back({.To = step.State, .Conditions = {{step.Trigger}}});
    }
    return controller;
}

}
