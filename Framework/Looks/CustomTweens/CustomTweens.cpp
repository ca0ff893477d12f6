/*
 * Supplies components that each start one engine tween, on a canvas group's alpha, an object's
 * anchored position or its size, toward one value when played and another when played backward.
 * Playing stores the new tween in the base's _tween, and through that Kill and Complete reach it
 * later. Duration and Delay make up the play time that the awaiting helpers wait for. One further
 * component starts nothing itself and moves the tween of an existing animation to a random time.
 */
#include "Framework/Looks/CustomTweens/CustomTweens.h"

#include "Base/Interface/InterfaceTweens.h"
#include "Engine/Core/Random.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Records/ValueForms.h"
#include "Engine/Tasks/Await.h"
#include "Engine/Tweens/TransformTweens.h"
#include "Engine/Tweens/TweenAnimation.h"

namespace Nimb::Framework {

Task<> CustomTweenExtension::PlayAsync(ICustomTween& tween) {
    tween.Play();
    return Delay(tween.PlayTime());
}
Task<> CustomTweenExtension::PlayBackwardAsync(ICustomTween& tween) {
    tween.PlayBackward();
    return Delay(tween.PlayTime());
}

void CustomTweenBase::Describe(ComponentRecord<CustomTweenBase>& record) {
    using Self = CustomTweenBase;
    record.Fields<&Self::_id, &Self::Duration, &Self::Delay>();
    record.Operations<&Self::Play, &Self::PlayBackward, &Self::Kill>();
}

// Sets no delay and runs for _duration: with _duration 0.5, Duration 0.2 and Delay 0.1, whoever
// waits goes on after 0.3 seconds, while the fade still runs.
void TweenCanvasGroupAlpha::FadeTo(float alpha) { _tween = TweenAlpha(*_canvasGroup, alpha, _duration); }
void TweenCanvasGroupAlpha::Describe(ComponentRecord<TweenCanvasGroupAlpha>& record) {
    using Self = TweenCanvasGroupAlpha;
    record.Extends<CustomTweenBase>();
    record.Fields<&Self::_canvasGroup, &Self::_to, &Self::_from, &Self::_duration>();
}

void TweenTargetPosition::MoveTo(const RectTransform& place) {
    _tween =
        TweenAnchoredPosition(Owner().GetRectTransform(), place.AnchoredPosition(), Duration, Snapping::WholeUnits);
    _tween.SetDelay(Delay).SetEase(_easeType);
}
void TweenTargetPosition::AttachTo(const RectTransform& place) {
    Owner().GetRectTransform().SetAnchoredPosition(place.AnchoredPosition());
}
void TweenTargetPosition::OnStart() {
    if (!_attachPositionOnStart) return;
    AttachFromPosition();
    // Comes after the attach, so that the tweens are created with the object already in its new
    // place.
    for (TweenAnimation* animation : Owner().GetComponents<TweenAnimation>()) {
        if (animation->Kind == TweenKind::Move) animation->CreateTween();
    }
}
void TweenTargetPosition::Describe(ComponentRecord<TweenTargetPosition>& record) {
    using Self = TweenTargetPosition;
    record.Extends<CustomTweenBase>();
    record.Fields<&Self::_easeType, &Self::_to, &Self::_from, &Self::_attachPositionOnStart>();
    record.Operations<&Self::AttachFromPosition, &Self::AttachToPosition>();
}

// With only _applyWidth on, a present size of 100 by 40 and a given size of 300 by 200 result in
// 300 by 40.
Vector2 TweenTargetWidthHeight::Applied(Vector2 size) const {
    const Vector2 present = Owner().GetRectTransform().SizeDelta();
    return {_applyWidth ? size.x : present.x, _applyHeight ? size.y : present.y};
}
void TweenTargetWidthHeight::Resize(Vector2 start, Vector2 end) {
    RectTransform& rectangle = Owner().GetRectTransform();
    // Has to be asked before Kill, which leaves _tween empty. After an outside Kill the next play
    // therefore counts as a first one and goes on from the present size.
    if (_tween != Tween()) rectangle.SetSizeDelta(start);
    Kill();
    _tween = TweenSizeDelta(rectangle, end, Duration);
    _tween.SetDelay(Delay);
    if (!_curve.Keys().empty()) _tween.SetEase(_curve);
}
void TweenTargetWidthHeight::Describe(ComponentRecord<TweenTargetWidthHeight>& record) {
    using Self = TweenTargetWidthHeight;
    record.Extends<CustomTweenBase>();
    record.Fields<&Self::_curve, &Self::_from, &Self::_toTarget, &Self::_applyWidth, &Self::_applyHeight>();
}

void TweenRandomStartBehaviour::OnStart() {
    const Object* target = _targetTween->GetTween().Target();
    // Goto is given the target and not the tween. With a Duration of 2 it picks a time from 0 to 2
    // and plays on from there.
    if (target) Tweens::Goto(*target, Random::Range(0.0f, _targetTween->Duration), PlayAfterwards::Yes);
}
void TweenRandomStartBehaviour::Describe(ComponentRecord<TweenRandomStartBehaviour>& record) {
    record.Fields<&TweenRandomStartBehaviour::_targetTween>();
}

namespace {

const RegisterComponent<TweenCanvasGroupAlpha> registeredTweenCanvasGroupAlpha;
const RegisterComponent<TweenTargetPosition> registeredTweenTargetPosition;
const RegisterComponent<TweenTargetWidthHeight> registeredTweenTargetWidthHeight;
const RegisterComponent<TweenRandomStartBehaviour> registeredTweenRandomStartBehaviour;

}

}
