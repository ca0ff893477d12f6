#pragma once

#include "Engine/Core/Event.h"
#include "Engine/Objects/Component.h"
#include "World/Cutscenes/CutsceneMarkers.h"

namespace Nimb::Game {

// What a tap does while a screen makes its entrance: nothing at first, then it skips the rest, and in the end the
// player may leave. The cutscene tells by its state markers which it is.
class SkippableTimelineDirectorStateBehaviour : public Component {
public:
    bool IsSkippable() const { return _currentState == StateType::Skippable && !_isSkipped; }
    bool IsFinished() const { return _currentState == StateType::Finished; }

    // Goes on from the label at which all is there.
    void Skip();
    void SetSkippable() { _currentState = StateType::Skippable; }
    void SetFinished() { _currentState = StateType::Finished; }

    void OnAwake() override;
    static void Describe(ComponentRecord<SkippableTimelineDirectorStateBehaviour>& record);

private:
    friend class SkippableTimelineBuilder;

    std::shared_ptr<LabelMarkerAsset> FindLabel() const;

    Handle<CutsceneReceiver> _cutsceneReceiver;
    // Unset, it is the first one of the timeline.
    std::shared_ptr<LabelMarkerAsset> _finishedLabelMarker;
    StateType _currentState = StateType::Progress;
    bool _isSkipped = false;
    Subscription _states;
};

}
