#pragma once

#include "Engine/Records/Record.h"
#include "Engine/Timelines/PlayableGraph.h"
#include "Engine/Timelines/Timeline.h"
#include "World/Cutscenes/Fwd.h"

// Tracks that animate something of what they are bound to. A clip carries its values into the playing timeline, and the
// mixer of the track applies them.
namespace Nimb::Game {

template <class Values>
class ControlClip : public PlayableAsset {
public:
    Values Template;

    Playable& CreatePlayable(PlayableGraph& graph, SceneObject&) const override {
        return graph.Create<Values>(0, Template);
    }
};

template <class Mixer>
class ControlTrack : public Track {
public:
    using Track::Track;

    Playable& CreateMixer(PlayableGraph& graph, SceneObject&, int inputCount) override {
        return graph.Create<Mixer>(inputCount);
    }
};

// Calls with the values, the weight and the progress of each clip that plays. Returns the share that is left.
template <class Values, class Call>
float ForEachActiveClip(const Playable& mixer, Call call) {
    float rest = 1;
    for (int i = 0; i < mixer.InputCount(); ++i) {
        const float weight = mixer.InputWeight(i);
        const Playable* clip = weight != 0 ? mixer.Input(i) : nullptr;
        const Values* values = clip ? clip->BehaviourAs<Values>() : nullptr;
        if (!values) continue;
        call(*values, weight, static_cast<float>(clip->Time() / clip->Duration));
        rest -= weight;
    }
    return rest;
}

}
