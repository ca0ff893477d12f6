#pragma once

#include "Engine/Animation/AnimationClip.h"
#include "Engine/Timelines/Timeline.h"

namespace Nimb::Engine {

class AnimationClipAsset : public PlayableAsset {
public:
    AnimationClipAsset() = default;
    explicit AnimationClipAsset(std::shared_ptr<AnimationClip> clip) : Clip(std::move(clip)) {}

    std::shared_ptr<AnimationClip> Clip;

    Playable& CreatePlayable(PlayableGraph& graph, SceneObject& owner) const override;

    static void Describe(Record<AnimationClipAsset>& record);
};

// Moves its object by animation clips, in place of the object's animator.
class AnimationTrack : public Track {
public:
    explicit AnimationTrack(std::string name = "Animation Track") : Track(std::move(name)) {}

    // An object that was moved in stays there.
    TrackGaps Gaps() const override { return TrackGaps::Held; }
    Playable& CreateMixer(PlayableGraph& graph, SceneObject& owner, int inputCount) override;

    static void Describe(Record<AnimationTrack>& record) { record.Extends<Track>(); }
};

}
