/*
 * Places objects and shows subtitles as the clips of a timeline ask. Both mixers look up the bound
 * component each frame and do nothing if it is of another kind. The transform mixer applies every
 * active clip in turn, without blending, while the subtitle mixer picks a single clip and hides
 * the subtitle's object when there is none.
 */
#include "World/Cutscenes/Tracks/ObjectTracks.h"

#include "Data/Texts/TextRepo.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Records/ValueForms.h"

namespace Nimb::Game {

// Each part is written only if its flag is set, so the others stay free for other code to move.
// Until SetTarget has been called nothing happens.
void LocalTransformControlBehaviour::Apply(Vector3 position, Vector3 rotation, Vector3 scale) const {
    if (!_target) return;
    if (_controlPosition) _target->SetLocalPosition(position);
    if (_controlRotation) _target->SetLocalEulerAngles(rotation);
    if (_controlScale) _target->SetLocalScale(scale);
}
void LocalTransformControlBehaviour::Describe(ComponentRecord<LocalTransformControlBehaviour>& record) {
    using Self = LocalTransformControlBehaviour;
    record.Fields<&Self::_controlPosition, &Self::_controlRotation, &Self::_controlScale>();
}
void LocalTransformControlPlayable::Describe(Record<LocalTransformControlPlayable>& record) {
    using Self = LocalTransformControlPlayable;
    record.Field("localPosition", &Self::LocalPosition);
    record.Field("localRotation", &Self::LocalRotation);
    record.Field("localScale", &Self::LocalScale);
}
void LocalTransformControlClip::Describe(Record<LocalTransformControlClip>& record) {
    record.Extends<PlayableAsset>();
    record.Field("template", &LocalTransformControlClip::Template);
}
void LocalTransformControlMixerPlayable::ProcessFrame(Playable& playable, const FrameInfo&, Object* bound) {
    const auto* target = BoundAs<LocalTransformControlBehaviour>(bound);
    if (!target) return;
    // Weights are ignored. Between clips nothing is applied, so the object stays where the last
    // clip put it.
    ForEachActiveClip<LocalTransformControlPlayable>(playable, [&](const auto& clip, float, float) {
        target->Apply(clip.LocalPosition, clip.LocalRotation, clip.LocalScale);
    });
}

// Needs the text field and the injected repository to be set. The key is looked up anew on each
// call, which means on each frame while a clip shows.
void UISubtitleByTimeline::SetText(const std::string& textKey) const { _uiText->Text = (*_textRepo)[TextKey(textKey)]; }
void UISubtitleByTimeline::Describe(ComponentRecord<UISubtitleByTimeline>& record) {
    using Self = UISubtitleByTimeline;
    record.Fields<&Self::_uiText>();
    record.Injects<&Self::_textRepo>();
}
void SubtitleControlPlayable::Describe(Record<SubtitleControlPlayable>& record) {
    record.Field("textKey", &SubtitleControlPlayable::TextKey);
}
void SubtitleControlClip::Describe(Record<SubtitleControlClip>& record) {
    record.Extends<PlayableAsset>();
    record.Field("template", &SubtitleControlClip::Template);
}
void SubtitleControlMixerPlayable::ProcessFrame(Playable& playable, const FrameInfo&, Object* bound) {
    const auto* subtitle = BoundAs<UISubtitleByTimeline>(bound);
    if (!subtitle) return;
    float heaviest = 0;
    const std::string* textKey = nullptr;
    ForEachActiveClip<SubtitleControlPlayable>(playable, [&](const auto& clip, float weight, float) {
        // Only a greater weight replaces the choice, so of two clips at 0.5 each the earlier input
        // stays, while 0.4 and 0.6 choose the second.
        if (weight <= heaviest) return;
        heaviest = weight;
        textKey = &clip.TextKey;
    });
    // Switched on before the text is set, and off as soon as no clip has a weight above 0.
    subtitle->Owner().SetActive(textKey != nullptr);
    if (textKey) subtitle->SetText(*textKey);
}

namespace {
const RegisterKind<PlayableAsset, LocalTransformControlClip> registeredLocalTransformControlClip;
const RegisterKind<PlayableAsset, SubtitleControlClip> registeredSubtitleControlClip;
const RegisterKind<Track, LocalTransformControlTrack> registeredLocalTransformControlTrack;
const RegisterKind<Track, SubtitleControlTrack> registeredSubtitleControlTrack;
const RegisterComponent<LocalTransformControlBehaviour> registeredLocalTransformControlBehaviour;
const RegisterComponent<UISubtitleByTimeline> registeredUISubtitleByTimeline;
}

}
