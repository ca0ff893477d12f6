/*
 * Builds two parallel mixers for a cutscene track and keeps them in step. CreateMixer makes one
 * mixer that receives time and weight from the timeline, and through CreateAnimations a second one
 * that holds the real animations and feeds the output. Each frame ProcessFrame copies weights,
 * times and play states from the first to the second by input index. When no clip has weight, the
 * last input of the second mixer takes over.
 */
#include "World/Cutscenes/Tracks/PipoAnimationTrack.h"

#include <algorithm>

#include "Engine/Animation/AnimationClip.h"
#include "Engine/Timelines/Director.h"
#include "Engine/Timelines/PlayableGraph.h"
#include "World/Pipos/PipoBaseSkeleton.h"

namespace Nimb::Game {

Playable& PipoAnimationTrack::CreatePlayable(PlayableGraph& graph, SceneObject&, const TimelineClip&) {
    return graph.CreateMixer(1);
}

Playable& PipoAnimationTrack::CreateAnimations(PlayableGraph& graph, SceneObject& owner) const {
    // Input i here is paired with input i of the track's mixer in ProcessFrame, so this order must
    // match the order of the timeline's clips. The sort works on a copy and keeps clips with equal
    // starts in their stored order.
    std::vector<TimelineClip> clips = Clips;
    std::ranges::stable_sort(clips, {}, &TimelineClip::Start);
    // One extra input is for ResetAsset: three clips give inputs 0 to 2 and the reset at 3.
    Playable& animations = graph.CreateMixer(static_cast<int>(clips.size()) + 1);
    for (int i = 0; i < std::ssize(clips); ++i) {
        const auto& asset = clips[static_cast<std::size_t>(i)].Asset;
        // The input stays empty but keeps its index, so later clips are still paired correctly.
        // ProcessFrame skips it.
        if (!asset) continue;
        Playable& animation = asset->CreatePlayable(graph, owner);
        if (animation.Clip()) animation.Duration = static_cast<double>(animation.Clip()->Length);
        animations.Connect(i, animation);
    }
    if (ResetAsset) {
        Playable& reset = ResetAsset->CreatePlayable(graph, owner);
        reset.Duration = 0.1;
        reset.PassesTimeOn = true;
        animations.Connect(animations.InputCount() - 1, reset);
    }
    return animations;
}

Playable& PipoAnimationTrack::CreateMixer(PlayableGraph& graph, SceneObject& owner, int inputCount) {
    const auto* director = owner.GetComponent<Director>();
    const auto* skeleton = director ? BoundAs<PipoBaseSkeleton>(director->GetBinding(*this)) : nullptr;
    // Thrown before any playable is made, also when the owner has no Director.
    if (!skeleton) throw InvalidOperationException("The track [" + Name + "] is bound to no Pipo.");
    Playable& animations = CreateAnimations(graph, owner);
    Playable& mixer = graph.Create<PipoAnimationMixerBehaviour>(
        inputCount + 1, skeleton->Owner().GetComponent<IPipoAnimationEffects>());
    mixer.Connect(inputCount, animations, 1);
    // The output reads the animations directly. The returned mixer merely steers them.
    graph.AddAnimationOutput(animations, skeleton->Owner());
    return mixer;
}

void PipoAnimationTrack::Describe(Record<PipoAnimationTrack>& record) {
    record.Extends<Track>();
    record.Field("resetAsset", &PipoAnimationTrack::ResetAsset);
}

void PipoAnimationMixerBehaviour::OnPlay(Playable& playable, const FrameInfo&) {
    if (_effects) _effects->SetIgnoreDestroyVfxAllFromAnimationEvent(true);
    // The last input is the animation mixer that CreateMixer connected.
    playable.Input(playable.InputCount() - 1)->Duration = playable.Duration;
}
void PipoAnimationMixerBehaviour::OnPause(Playable&, const FrameInfo&) {
    if (_effects) _effects->SetIgnoreDestroyVfxAllFromAnimationEvent(false);
}

void PipoAnimationMixerBehaviour::ProcessFrame(Playable& playable, const FrameInfo&, Object* bound) {
    if (!bound) return;
    const int last = playable.InputCount() - 1;
    Playable& animations = *playable.Input(last);
    float weight = 0;
    for (int i = 0; i < last; ++i) {
        const Playable& clip = *playable.Input(i);
        animations.SetInputWeight(i, playable.InputWeight(i));
        weight += playable.InputWeight(i);
        Playable* animation = animations.Input(i);
        if (!animation) continue;
        animation->SetTime(clip.Time());
        if (clip.IsPlaying()) {
            animation->Play();
        } else {
            animation->Pause();
        }
    }
    // The reset input is either fully on or off. Clip weights of 0.25 and 0.5 sum to 0.75, so it
    // is switched off.
    if (weight > 0) {
        if (animations.InputWeight(last) >= 1) animations.SetInputWeight(last, 0);
        animations.SetTime(playable.Time());
    } else if (animations.InputWeight(last) <= 0) {
        // Runs once on entering a gap, because the weight is 1 from then on. Repeating it would
        // hold the reset at time 0.
        animations.SetInputWeight(last, 1);
        RecursiveSetTime(animations, 0);
    }
}

void PipoAnimationMixerBehaviour::RecursiveSetTime(const Playable& playable, double time) {
    for (int i = 0; i < playable.InputCount(); ++i) {
        Playable* input = playable.Input(i);
        if (!input) continue;
        input->SetTime(time);
        RecursiveSetTime(*input, time);
    }
}

namespace {
const RegisterKind<Track, PipoAnimationTrack> registeredPipoAnimationTrack;
}

}
