#pragma once

#include "Engine/Timelines/Timeline.h"

namespace Nimb::Engine {

// Shows an object for the time of the clip, with all that plays when it awakes. Its directors follow the timeline.
class ControlClipAsset : public PlayableAsset {
public:
    // A copy of it stands below the bound object while the clip plays. Unset, it is the bound object itself.
    Handle<SceneObject> Template;

    Playable& CreatePlayable(PlayableGraph& graph, SceneObject& owner) const override;

    static void Describe(Record<ControlClipAsset>& record);
};

class ControlTrack : public Track {
public:
    explicit ControlTrack(std::string name = "Control Track") : Track(std::move(name)) {}

    Playable& CreateMixer(PlayableGraph& graph, SceneObject& owner, int inputCount) override;

    static void Describe(Record<ControlTrack>& record) { record.Extends<Track>(); }
};

}
