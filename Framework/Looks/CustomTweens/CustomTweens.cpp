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
    record.Field<&CustomTweenBase::_id>();
    record.Field<&CustomTweenBase::Duration>();
    record.Field<&CustomTweenBase::Delay>();
    record.Operation("Play", &CustomTweenBase::Play);
    record.Operation("PlayBackward", &CustomTweenBase::PlayBackward);
    record.Operation("Kill", &CustomTweenBase::Kill);
}

void TweenCanvasGroupAlpha::FadeTo(float alpha) { _tween = TweenAlpha(*_canvasGroup, alpha, _duration); }
void TweenCanvasGroupAlpha::Describe(ComponentRecord<TweenCanvasGroupAlpha>& record) {
    record.Extends<CustomTweenBase>();
    record.Field<&TweenCanvasGroupAlpha::_canvasGroup>();
    record.Field<&TweenCanvasGroupAlpha::_to>();
    record.Field<&TweenCanvasGroupAlpha::_from>();
    record.Field<&TweenCanvasGroupAlpha::_duration>();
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
    for (TweenAnimation* animation : Owner().GetComponents<TweenAnimation>()) {
        if (animation->Kind == TweenKind::Move) animation->CreateTween();
    }
}
void TweenTargetPosition::Describe(ComponentRecord<TweenTargetPosition>& record) {
    record.Extends<CustomTweenBase>();
    record.Field<&TweenTargetPosition::_easeType>();
    record.Field<&TweenTargetPosition::_to>();
    record.Field<&TweenTargetPosition::_from>();
    record.Field<&TweenTargetPosition::_attachPositionOnStart>();
    record.Operation("AttachFromPosition", &TweenTargetPosition::AttachFromPosition);
    record.Operation("AttachToPosition", &TweenTargetPosition::AttachToPosition);
}

Vector2 TweenTargetWidthHeight::Applied(Vector2 size) const {
    const Vector2 present = Owner().GetRectTransform().SizeDelta();
    return {_applyWidth ? size.x : present.x, _applyHeight ? size.y : present.y};
}
void TweenTargetWidthHeight::Resize(Vector2 start, Vector2 end) {
    RectTransform& rectangle = Owner().GetRectTransform();
    if (_tween != Tween()) rectangle.SetSizeDelta(start);
    Kill();
    _tween = TweenSizeDelta(rectangle, end, Duration);
    _tween.SetDelay(Delay);
    if (!_curve.Keys().empty()) _tween.SetEase(_curve);
}
void TweenTargetWidthHeight::Describe(ComponentRecord<TweenTargetWidthHeight>& record) {
    record.Extends<CustomTweenBase>();
    record.Field<&TweenTargetWidthHeight::_curve>();
    record.Field<&TweenTargetWidthHeight::_from>();
    record.Field<&TweenTargetWidthHeight::_toTarget>();
    record.Field<&TweenTargetWidthHeight::_applyWidth>();
    record.Field<&TweenTargetWidthHeight::_applyHeight>();
}

void TweenRandomStartBehaviour::OnStart() {
    const Object* target = _targetTween->GetTween().Target();
    if (target) Tweens::Goto(*target, Random::Range(0.0f, _targetTween->Duration), PlayAfterwards::Yes);
}
void TweenRandomStartBehaviour::Describe(ComponentRecord<TweenRandomStartBehaviour>& record) {
    record.Field<&TweenRandomStartBehaviour::_targetTween>();
}

namespace {

const RegisterComponent<TweenCanvasGroupAlpha> registeredTweenCanvasGroupAlpha;
const RegisterComponent<TweenTargetPosition> registeredTweenTargetPosition;
const RegisterComponent<TweenTargetWidthHeight> registeredTweenTargetWidthHeight;
const RegisterComponent<TweenRandomStartBehaviour> registeredTweenRandomStartBehaviour;

}

}
