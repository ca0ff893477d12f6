#pragma once

#include "Engine/Timelines/Timeline.h"
#include "World/Cutscenes/Fwd.h"
#include "World/Pipos/IPipoAnimationEffects.h"

namespace Nimb::Game {

// Plays animation clips on a Pipo, whose effects outlast them. Between the clips it takes the pose of another
// animation.
class PipoAnimationTrack : public Track {
public:
    using Track::Track;
    std::shared_ptr<PlayableAsset> ResetAsset;

    Playable& CreatePlayable(PlayableGraph& graph, SceneObject& owner, const TimelineClip& clip) override;
    Playable& CreateMixer(PlayableGraph& graph, SceneObject& owner, int inputCount) override;
    static void Describe(Record<PipoAnimationTrack>& record);

private:
    Playable& CreateAnimations(PlayableGraph& graph, SceneObject& owner) const;
};

// Its inputs are the clips of the timeline, which have no animations themselves, and last the mixer of the animations.
// That one has an input for each clip too, and last the animation between them.
class PipoAnimationMixerBehaviour : public PlayableBehaviour {
public:
    explicit PipoAnimationMixerBehaviour(IPipoAnimationEffects* effects) : _effects(effects) {}
    void OnPlay(Playable& playable, const FrameInfo& frame) override;
    void OnPause(Playable& playable, const FrameInfo& frame) override;
    void ProcessFrame(Playable& playable, const FrameInfo& frame, Object* bound) override;

private:
    static void RecursiveSetTime(const Playable& playable, double time);

    Handle<IPipoAnimationEffects> _effects;
};

}
