/*
 * Applies curves to whatever a track is bound to. The speed mixer blends its clips by weight,
 * while the ratio mixer passes each clip's curve value to an IRatioTarget, such as the gauge and
 * the counting text here. It also leaves the target with each clip, so that the clip can apply its
 * end value when it is paused.
 */
#include "World/Cutscenes/Tracks/CurveTracks.h"

#include <cmath>

#include "Base/Interface/Graphics.h"
#include "Engine/Animation/Animator.h"
#include "Engine/Core/Format.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Records/ValueForms.h"

namespace Nimb::Game {

void CurvePlayable::Describe(Record<CurvePlayable>& record) { record.Field("curve", &CurvePlayable::Curve); }

void AnimatorSpeedControlMixerPlayable::ProcessFrame(Playable& playable, const FrameInfo&, Object* bound) {
    auto* animator = BoundAs<Animator>(bound);
    if (!animator) return;
    float speed = 0;
    const float rest = ForEachActiveClip<CurvePlayable>(playable, [&](const auto& clip, float weight, float progress) {
        speed += weight * clip.Curve.Evaluate(progress);
    });
    // The share without clips counts as speed 1. A clip at weight 0.25 with curve value 2 gives
    // 0.5 + 0.75 = 1.25. This overwrites the animator's speed every frame.
    animator->Speed = speed + rest;
}
void AnimatorSpeedControlClip::Describe(Record<AnimatorSpeedControlClip>& record) {
    record.Extends<PlayableAsset>();
    record.Field("template", &AnimatorSpeedControlClip::Template);
}

void RatioControlMixerPlayable::ProcessFrame(Playable& playable, const FrameInfo&, Object* bound) {
    auto* target = BoundAs<IRatioTarget>(bound);
    if (!target) return;
    // All clips get the target, even those at weight 0, because OnPause is not told what the track
    // is bound to.
    for (int i = 0; i < playable.InputCount(); ++i) {
        const Playable* clip = playable.Input(i);
        if (auto* values = clip ? clip->BehaviourAs<RatioControlPlayable>() : nullptr) values->Target = target;
    }
    ForEachActiveClip<RatioControlPlayable>(
        playable, [&](const auto& clip, float, float progress) { target->Apply(clip.Curve.Evaluate(progress)); });
}
void RatioControlPlayable::OnPause(Playable& playable, const FrameInfo& frame) {
    // The pause can come before the clip's time has reached its end, so the frame's step is added.
    // For a clip of 1.05 seconds last seen at 1, a step of 0.125 gives 1.125, and it counts as
    // over. A clip paused midway keeps its value.
    const bool isOver = playable.Time() + frame.DeltaTime >= playable.Duration;
    if (Target && !frame.IsEvaluation && isOver) Target->Apply(Curve.Evaluate(1));
}
void RatioControlClip::Describe(Record<RatioControlClip>& record) {
    record.Extends<PlayableAsset>();
    record.Field("template", &RatioControlClip::Template);
}

void UIFillAmountControlBehaviour::Apply(float ratio) {
    const float fill = Lerp(From, To, ratio);
    SetFillAmount(_progressBar.Get(), fill);
    // A fill of 0.25 turns the target to 90 degrees if _clockwise is set and to 270 if not.
    if (_rotationTarget) _rotationTarget->SetLocalEulerAngles({0, 0, (_clockwise ? fill : 1 - fill) * 360});
}
void UIFillAmountControlBehaviour::Describe(ComponentRecord<UIFillAmountControlBehaviour>& record) {
    using Self = UIFillAmountControlBehaviour;
    record.Fields<&Self::_progressBar, &Self::From, &Self::To, &Self::_rotationTarget, &Self::_clockwise>();
}

void UITweenAmountTextControlBehaviour::Apply(float ratio) {
    _text->Text = FormatText(_usePercent ? "{0:P0}" : "{0}", Lerp(From, To, ratio));
}
void UITweenAmountTextControlBehaviour::Describe(ComponentRecord<UITweenAmountTextControlBehaviour>& record) {
    using Self = UITweenAmountTextControlBehaviour;
    record.Fields<&Self::_text, &Self::_usePercent>();
}

namespace {
const RegisterKind<PlayableAsset, AnimatorSpeedControlClip> registeredAnimatorSpeedControlClip;
const RegisterKind<PlayableAsset, RatioControlClip> registeredRatioControlClip;
const RegisterKind<Track, AnimatorSpeedControlTrack> registeredAnimatorSpeedControlTrack;
const RegisterKind<Track, UIFillAmountControlTrack> registeredUIFillAmountControlTrack;
const RegisterKind<Track, UITweenAmountTextControlTrack> registeredUITweenAmountTextControlTrack;
const RegisterComponent<UIFillAmountControlBehaviour> registeredUIFillAmountControlBehaviour;
const RegisterComponent<UITweenAmountTextControlBehaviour> registeredUITweenAmountTextControlBehaviour;
}

}
