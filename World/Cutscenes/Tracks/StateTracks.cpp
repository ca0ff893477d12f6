/*
 * Drives a bound component while a cutscene plays and settles its final state when the mixer is
 * destroyed. Both mixers remember what they found on the first frame that has a suitable target,
 * before they write to it. The material mixer puts the old number back in OnDestroy, while the
 * enable mixer follows its PostPlaybackState. EnableTrack and DisableTrack share that mixer and
 * differ in one flag.
 */
#include "World/Cutscenes/Tracks/StateTracks.h"

#include "Engine/Objects/ComponentRecord.h"

namespace Nimb::Game {

void MaterialPropertyControlBehaviour::Describe(ComponentRecord<MaterialPropertyControlBehaviour>& record) {
    using Self = MaterialPropertyControlBehaviour;
    record.Fields<&Self::Material, &Self::PropertyName>();
}

void MaterialPropertyControlMixerPlayable::ProcessFrame(Playable& playable, const FrameInfo&, Object* bound) {
    auto* target = BoundAs<MaterialPropertyControlBehaviour>(bound);
    if (!target) return;
    // An empty _processBehaviour marks the first frame. The value must be read before the first
    // Apply, or a value from a clip would be restored at the end.
    if (!_processBehaviour) _originalValue = target->GetCurrentValue();
    _processBehaviour = target;
    // The weight is ignored, so if two clips are visited in one frame the later one overwrites the
    // earlier. A frame without a visit leaves the last value standing.
    ForEachActiveClip<CurvePlayable>(
        playable, [&](const auto& clip, float, float progress) { target->Apply(clip.Curve.Evaluate(progress)); });
}
void MaterialPropertyControlMixerPlayable::OnDestroy(Playable&) {
    if (_processBehaviour) _processBehaviour->Apply(_originalValue);
}
void MaterialPropertyControlClip::Describe(Record<MaterialPropertyControlClip>& record) {
    record.Extends<PlayableAsset>();
    record.Field("template", &MaterialPropertyControlClip::Template);
}

void EnableMixerPlayable::ProcessFrame(Playable& playable, const FrameInfo&, Object* bound) {
    if (!_boundComponent) {
        _boundComponent = dynamic_cast<Component*>(bound);
        if (!_boundComponent) return;
        // Read once, before SetEnabled below changes it, because Revert needs the state from
        // before the cutscene.
        _wasEnabled = _boundComponent->IsEnabled();
    }
    bool isInClip = false;
    for (int i = 0; i < playable.InputCount(); ++i) isInClip |= playable.InputWeight(i) > 0;
    // For a DisableTrack, inside a clip true == false gives disabled, and between clips false ==
    // false gives enabled.
    _boundComponent->SetEnabled(isInClip == _isEnabledByClips);
}
void EnableMixerPlayable::OnDestroy(Playable&) {
    if (!_boundComponent || _postPlaybackState == PostPlaybackState::LeaveAsIs) return;
    const bool isReverted = _postPlaybackState == PostPlaybackState::Revert;
    // Past the check above, what is not Revert is Enable or Disable, so the comparison yields true
    // or false for them.
    _boundComponent->SetEnabled(isReverted ? _wasEnabled : _postPlaybackState == PostPlaybackState::Enable);
}

Playable& EnableTrack::CreateMixer(PlayableGraph& graph, SceneObject&, int inputCount) {
    return graph.Create<EnableMixerPlayable>(inputCount, true, PostPlaybackState);
}
void EnableTrack::Describe(Record<EnableTrack>& record) {
    record.Extends<Track>();
    record.Field("postPlaybackState", &EnableTrack::PostPlaybackState);
}
Playable& DisableTrack::CreateMixer(PlayableGraph& graph, SceneObject&, int inputCount) {
    return graph.Create<EnableMixerPlayable>(inputCount, false, PostPlaybackState);
}
void DisableTrack::Describe(Record<DisableTrack>& record) {
    record.Extends<Track>();
    record.Field("postPlaybackState", &DisableTrack::PostPlaybackState);
}

namespace {
const RegisterKind<PlayableAsset, MaterialPropertyControlClip> registeredMaterialPropertyControlClip;
const RegisterKind<Track, MaterialPropertyControlTrack> registeredMaterialPropertyControlTrack;
const RegisterKind<Track, EnableTrack> registeredEnableTrack;
const RegisterKind<Track, DisableTrack> registeredDisableTrack;
const RegisterComponent<MaterialPropertyControlBehaviour> registeredMaterialPropertyControlBehaviour;
}

}
