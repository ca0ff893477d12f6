#pragma once

#include "Engine/Timelines/Timeline.h"

namespace Nimb::Engine {

enum class AfterActivation { Active, Inactive, Revert, LeaveAsIs };

// Its object is active during the clips, and inactive between them.
class ActivationTrack : public Track {
public:
    explicit ActivationTrack(std::string name = "Activation Track") : Track(std::move(name)) {}

    AfterActivation Afterwards = AfterActivation::LeaveAsIs;

    Playable& CreateMixer(PlayableGraph& graph, SceneObject& owner, int inputCount) override;

    static void Describe(Record<ActivationTrack>& record);
};

}
