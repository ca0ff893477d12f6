/*
 * Connects animation clips to the object that the owner's director binds to the track. A clip
 * asset creates a playable for its clip, and the track creates the mixer. The mixer becomes the
 * source of an animation output on the bound object.
 */
#include "Engine/Timelines/AnimationTrack.h"

#include "Engine/Timelines/Director.h"
#include "Engine/Timelines/PlayableGraph.h"

namespace Nimb::Engine {

namespace {

const RegisterKind<Track, AnimationTrack> registeredAnimationTrack;
const RegisterKind<PlayableAsset, AnimationClipAsset> registeredAnimationClipAsset;

}

void AnimationClipAsset::Describe(Record<AnimationClipAsset>& record) {
    record.Extends<PlayableAsset>();
    record.Field("clip", &AnimationClipAsset::Clip);
}

Playable& AnimationClipAsset::CreatePlayable(PlayableGraph& graph, SceneObject&) const {
    return graph.CreateClip(Clip);
}

Playable& AnimationTrack::CreateMixer(PlayableGraph& graph, SceneObject& owner, int inputCount) {
    Playable& mixer = graph.CreateMixer(inputCount);
    const Director* director = owner.GetComponent<Director>();
    // Looked up once, when the mixer is made. Without a director or a bound object the mixer still
    // comes back, but gets no output.
    if (SceneObject* target = director ? BoundObject(director->GetBinding(*this)) : nullptr) {
        graph.AddAnimationOutput(mixer, *target);
    }
    return mixer;
}

}
