/*
 * Turns a preview at a steady speed and lets a fling run out into that speed. OnUpdate moves the
 * camera by the current velocity, which a tween leads towards _rotateVelocity; a drag stops the
 * tween, and the end of the drag starts it again. Target decides whether there is something to
 * turn.
 */
#include "Game/Previews/Stages/PreviewSelfRotateBehaviour.h"

#include <algorithm>

#include "Engine/Tasks/FrameTime.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<PreviewSelfRotateBehaviour> registeredPreviewSelfRotateBehaviour;
}

IPreviewSelfRotatable* PreviewSelfRotateBehaviour::Target() {
    if (!_targetPreview) _targetPreview = GetComponent<IPreviewSelfRotatable>();
    const bool turns = _targetPreview && (_targetPreview->RotatedByDrag() || !_rotateOnlyImageRotatedByDrag);
    return turns ? _targetPreview.Get() : nullptr;
}

void PreviewSelfRotateBehaviour::OnEnable() {
    _currentVelocity = {};
    Blend();
}

void PreviewSelfRotateBehaviour::OnDisable() {
    Stop();
    _fingers = 0;
}

void PreviewSelfRotateBehaviour::Stop() {
    _tween.Kill();
    _currentVelocity = {};
}

void PreviewSelfRotateBehaviour::Blend() {
    _tween.Kill();
    // Starts from the velocity of the moment: zero after OnEnable, the fling's speed after a
    // fling.
    _tween = TweenValue<Vector2>([this] { return _currentVelocity; },
                                 [this](Vector2 velocity) { _currentVelocity = velocity; }, {_rotateVelocity, 0},
                                 _blendTime);
    _tween.SetEase(_easeType).SetTarget(*this);
}

void PreviewSelfRotateBehaviour::OnUpdate() {
    if (IPreviewSelfRotatable* target = Target()) target->ForceMoveCamera(_currentVelocity * Time::Delta());
}

void PreviewSelfRotateBehaviour::OnBeginDrag(PointerEventData&) {
    // A second finger clears the flag, and it stays clear until all are lifted and a new drag
    // begins.
    _isFling = ++_fingers == 1;
    if (Target()) Stop();
}

void PreviewSelfRotateBehaviour::OnEndDrag(PointerEventData& data) {
    _fingers = std::max(_fingers - 1, 0);
    const IPreviewSelfRotatable* target = Target();
    if (!target || Time::Delta() <= 0) return;
    // Pixels of one frame become pixels per second: 10 in 0.02 seconds are 500.
    if (_isFling) _currentVelocity = Constrain(data.Delta, target->ConstraintsRotation()) / Time::Delta();
    Blend();
}

void PreviewSelfRotateBehaviour::Describe(ComponentRecord<PreviewSelfRotateBehaviour>& record) {
    using Self = PreviewSelfRotateBehaviour;
    record.Fields<&Self::_targetPreview, &Self::_rotateOnlyImageRotatedByDrag, &Self::_rotateVelocity,
                  &Self::_blendTime, &Self::_easeType>();
}

}
