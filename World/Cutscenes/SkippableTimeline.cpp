#include "World/Cutscenes/SkippableTimeline.h"

#include "Engine/DefaultScreens/PartLook.h"
#include "Engine/DefaultScreens/ScreenNotes.h"
#include "Engine/DefaultScreens/ScreenSignals.h"
#include "Engine/Timelines/Director.h"
#include "Engine/Timelines/Timeline.h"
#include "World/Cutscenes/CutsceneReceiver.h"

namespace Nimb::Game {

// The first markers may lie behind the very first frame.
void SkippableTimelineDirectorStateBehaviour::OnAwake() {
    if (!_finishedLabelMarker) _finishedLabelMarker = FindLabel();
    _states = _cutsceneReceiver->OnStateMarker.Subscribe([this](StateType state) { _currentState = state; });
}

std::shared_ptr<LabelMarkerAsset> SkippableTimelineDirectorStateBehaviour::FindLabel() const {
    const auto& track = _cutsceneReceiver->GetComponent<Director>()->Timeline()->MarkerTrack;
    for (const auto& marker : track ? track->Markers : std::vector<std::shared_ptr<Marker>>()) {
        if (const auto* labeled = dynamic_cast<const LabelMarker*>(marker.get())) return labeled->Label;
    }
    return nullptr;
}

void SkippableTimelineDirectorStateBehaviour::Skip() {
    _isSkipped = true;
    if (_finishedLabelMarker) _cutsceneReceiver->Jump(*_finishedLabelMarker);
}

void SkippableTimelineDirectorStateBehaviour::Describe(
    ComponentRecord<SkippableTimelineDirectorStateBehaviour>& record) {
    using Self = SkippableTimelineDirectorStateBehaviour;
    record.Fields<&Self::_cutsceneReceiver, &Self::_finishedLabelMarker>();
    record.Operations<&Self::SetSkippable, &Self::SetFinished>();
}

// In default screens: the signals of its field, after which the player may go on. It plays as soon as the screen is
// there.
class SkippableTimelineBuilder {
public:
    static Component& Make(const PartPlan& plan) {
        // Apart from the directors that the screen has for other things.
        SceneObject& entrance = SceneObject::Create(plan.Name, &plan.Parent);
        auto& director = entrance.AddComponent<Director>();
        auto& made = entrance.AddComponent<SkippableTimelineDirectorStateBehaviour>();
        made._cutsceneReceiver = entrance.AddComponent<CutsceneReceiver>();

        const auto* steps = plan.Notes.Find<TimelineSteps>();
        auto markers = steps ? steps->Markers : std::vector<std::shared_ptr<Marker>>();
        const auto finish = std::make_shared<LabelMarker>();
        finish->Label = std::make_shared<LabelMarkerAsset>("Finished");
        markers.insert(markers.end(), {State(StateType::Skippable), finish, State(StateType::Finished)});
        director.SetTimeline(MakeDefaultTimeline(markers));
        director.PlaysOnAwake = true;
        return made;
    }
    static void Finish(Component& part, const Notes&, const ISectionParts&) {
        ConnectSignals(*part.GetComponent<Director>());
    }

private:
    static std::shared_ptr<Marker> State(StateType state) {
        return std::make_shared<SignalMarker>(std::make_shared<StateSignalAsset>(state));
    }
};

namespace {

const RegisterComponent<SkippableTimelineDirectorStateBehaviour> registeredSkippableTimelineDirectorStateBehaviour;
const RegisterPartLook<SkippableTimelineDirectorStateBehaviour> lookOfSkippableTimelineDirectorStateBehaviour(
    {PartPlace::Own, &SkippableTimelineBuilder::Make, &SkippableTimelineBuilder::Finish});

}

}
