#pragma once

#include <functional>
#include <optional>

#include "Engine/Core/Event.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Objects/Component.h"
#include "Engine/Tasks/Task.h"
#include "Engine/Timelines/Director.h"
#include "World/Cutscenes/CutsceneMarkers.h"

namespace Nimb::Game {

// Carries out what the markers of its director's timeline say. Stands beside the director.
class CutsceneReceiver : public Component, public INotificationReceiver {
public:
    // Gets the parts of a condition.
    using ConditionPredicate = std::function<bool(const std::vector<std::string>& arguments)>;

    Event<PhaseType> OnPhaseMarker;
    Event<StateType> OnStateMarker;

    void SetConditionPredicate(ConditionPredicate predicate) { _conditionPredicate = std::move(predicate); }
    // Plays on from the label. Throws a KeyNotFoundException when the timeline does not have it.
    void Jump(const LabelMarkerAsset& label);
    double GetLabeledTime(const LabelMarkerAsset& label) const;

    void OnAwake() override;
    void OnNotify(const Notification& notification) override;
    static void Describe(ComponentRecord<CutsceneReceiver>&) {}

private:
    void PauseAt(double time) const;
    void Handle(const ConditionJumpMarker& marker);
    void Handle(const SignalAsset& signal) const;
    bool Holds(const std::string& argument) const;

    Engine::Handle<Director> _director;
    ConditionPredicate _conditionPredicate;
};

// Lets a flow wait for the phases of a cutscene that it has made.
struct PhaseModel : Object {
    CompletionSource<> HideBackground;
    CompletionSource<> LoadNext;
    CompletionSource<> Close;

    // Throws an ArgumentOutOfRangeException for what is no phase.
    CompletionSource<>& operator[](PhaseType phase);
};

class PhaseSignalReceiver : public Component, public INotificationReceiver {
public:
    void OnNotify(const Notification& notification) override;
    static void Describe(ComponentRecord<PhaseSignalReceiver>& record);

private:
    Optional<PhaseModel> _phaseModel;
};

// Passes on plain notifications by their names.
class NotificationReceiver : public Component, public INotificationReceiver {
public:
    Event<const std::string&, double> Callback;
    void OnNotify(const Notification& notification) override;
    static void Describe(ComponentRecord<NotificationReceiver>&) {}
};

}
