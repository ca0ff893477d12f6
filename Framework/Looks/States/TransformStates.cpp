/*
 * Brings rectangles and transforms into the look of a state, at once through Show or by tweens
 * through Animate. Both are reached from SimpleFSM, which first finds the row for the state number
 * and throws if there is none. The target has to be set by then, from the component's fields or by
 * SetTarget. The values go straight from the row to the target; nothing is remembered here about
 * the state before.
 */
#include "Framework/Looks/States/TransformStates.h"

#include "Engine/Tweens/TransformTweens.h"

namespace Nimb::Framework {

namespace {

// Fills z with 0, for positions and scales alike: {2, 3} becomes {2, 3, 0}.
Vector3 Flat(Vector2 value) { return {value.x, value.y, 0}; }

const RegisterComponent<SimpleFSMCopyRectTransform> registeredSimpleFSMCopyRectTransform;
const RegisterComponent<SimpleFSMLocalPosition> registeredSimpleFSMLocalPosition;
const RegisterComponent<SimpleFSMRectTransform> registeredSimpleFSMRectTransform;
const RegisterComponent<SimpleFSMTransformLocalScale> registeredSimpleFSMTransformLocalScale;

}

void RectangleState::Describe(Record<RectangleState>& record) { record.Fields<&RectangleState::Target>(); }
void PositionState::Describe(Record<PositionState>& record) { record.Fields<&PositionState::Position>(); }
void SizeState::Describe(Record<SizeState>& record) { record.Fields<&SizeState::SizeDelta>(); }
void ScaleState::Describe(Record<ScaleState>& record) { record.Fields<&ScaleState::Scale>(); }

// Leaves a running transition alone, which then has the last word.
void SimpleFSMCopyRectTransform::Show(const StateDef& row) {
    _target->SetPivot(row.Target->Pivot());
    _target->SetAnchorMin(row.Target->AnchorMin());
    _target->SetAnchorMax(row.Target->AnchorMax());
    _target->SetPosition(row.Target->Position());
    _target->SetSizeDelta(row.Target->SizeDelta());
}
void SimpleFSMCopyRectTransform::Animate(const StateDef& row, float duration, Ease ease) {
    // Earlier tweens have to go first, or they would write the same properties side by side with
    // the new ones.
    Tweens::Kill(*_target);
    // Five separate tweens share one duration and ease, so pivot, anchors, position and size
    // arrive together.
    TweenPivot(*_target, row.Target->Pivot(), duration).SetEase(ease);
    TweenAnchorMin(*_target, row.Target->AnchorMin(), duration).SetEase(ease);
    TweenAnchorMax(*_target, row.Target->AnchorMax(), duration).SetEase(ease);
    TweenPosition(*_target, row.Target->Position(), duration).SetEase(ease);
    TweenSizeDelta(*_target, row.Target->SizeDelta(), duration).SetEase(ease);
}

void SimpleFSMLocalPosition::Show(const StateDef& row) {
    // A transition still on its way would otherwise write over this position with its next step.
    Tweens::Kill(*_target);
    _target->SetLocalPosition(Flat(row.Position));
}
void SimpleFSMLocalPosition::Animate(const StateDef& row, float duration, Ease ease) {
    Tweens::Kill(*_target);
    TweenLocalPosition(*_target, Flat(row.Position), duration).SetEase(ease);
}

void SimpleFSMRectTransform::Show(const StateDef& row) {
    Tweens::Kill(*_target);
    _target->SetSizeDelta(row.SizeDelta);
}
void SimpleFSMRectTransform::Animate(const StateDef& row, float duration, Ease ease) {
    // Starts from the size that the target has right now, even when that is halfway through the
    // transition killed here.
    Tweens::Kill(*_target);
    TweenSizeDelta(*_target, row.SizeDelta, duration).SetEase(ease);
}

void SimpleFSMTransformLocalScale::Show(const StateDef& row) {
    Tweens::Kill(*_target);
    _target->SetLocalScale(Flat(row.Scale));
}
void SimpleFSMTransformLocalScale::Animate(const StateDef& row, float duration, Ease ease) {
    Tweens::Kill(*_target);
    TweenScale(*_target, Flat(row.Scale), duration).SetEase(ease);
}

}
