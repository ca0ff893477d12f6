/*
 * Turns the drag of one finger into a direction for the character. OnPointerDown claims the
 * pointer and moves the stick under it, OnDrag measures from there, and OnUpdate repeats the last
 * direction each frame. CompleteDrag is the way back to rest, shared by release, lock, enabling
 * and disabling. OnAwake has to read the idle position first, since CompleteDrag puts the stick
 * back there.
 */
#include "Features/PipoControl/Controls/UIVirtualStick.h"

#include <algorithm>

#include "Engine/Interface/ScreenPoints.h"
#include "Engine/Objects/SceneObject.h"
#include "Features/PipoControl/Controls/CharacterControllerInput.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Model/Events/CharacterControllerLock.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UIVirtualStick> registeredUIVirtualStick;
}

void UIVirtualStick::OnAwake() { _stickIdlePosition = _stickGraphic->LocalPosition(); }

void UIVirtualStick::OnEnable() {
    CompleteDrag();
    _lock = _characterControllerLock->Observable.Subscribe([this](bool isLocked) {
        if (isLocked && _pointerId) CompleteDrag();
    });
}

void UIVirtualStick::OnDisable() {
    CompleteDrag();
    _lock.Dispose();
}

void UIVirtualStick::OnPointerDown(PointerEventData& data) {
    // The first finger keeps the stick; others are ignored until CompleteDrag frees it.
    if (_characterControllerLock->Locked() || _pointerId) return;
    _pointerId = data.PointerId;
    const Vector2 place = ScreenToLocalPoint(GetTransform(), data.PressCamera(), data.Position);
    _stickGraphic->SetLocalPosition({place.x, place.y, 0});
    _stickGraphic->Owner().SetActive(true);
}

void UIVirtualStick::OnDrag(PointerEventData& data) {
    // An empty _pointerId equals no id, so a finger still down after a lock moves nothing until it
    // presses again.
    if (data.PointerId != _pointerId) return;
    const Vector2 way = ScreenToLocalPoint(*_stickGraphic, data.PressCamera(), data.Position);
    // With a limit of 90, an offset of (60, 80) is 100 long and puts the knob at (54, 72).
    _stickPointGraphic->SetAnchoredPosition(way.Normalized() * std::min(way.Length(), _maxDistance));
    // Either a unit vector or zero: how far the finger is beyond the dead zone makes no
    // difference.
    _inputDirection = way.Length() > _deadZone ? way.Normalized() : Vector2::Zero;
    _input->SetDirection(*_inputDirection);
    SetState(1);
}

void UIVirtualStick::OnPointerUp(PointerEventData& data) {
    if (data.PointerId == _pointerId) CompleteDrag();
}

// A finger that rests still leads him.
void UIVirtualStick::OnUpdate() {
    if (_inputDirection) _input->SetDirection(*_inputDirection);
}

void UIVirtualStick::CompleteDrag() {
    _pointerId.reset();
    // Emptied rather than set to zero, so OnUpdate sends nothing more.
    _inputDirection.reset();
    _stickPointGraphic->SetAnchoredPosition({});
    _stickGraphic->SetLocalPosition(_stickIdlePosition);
    _stickGraphic->Owner().SetActive(!_hideIdleStick);
    SetState(0);
}

void UIVirtualStick::SetState(int state) const {
    if (_fsmController && _fsmController->CurrentState() != state) _fsmController->TransitionToState(state);
}

void UIVirtualStick::Describe(ComponentRecord<UIVirtualStick>& record) {
    using Self = UIVirtualStick;
    record.Fields<&Self::_stickGraphic, &Self::_stickPointGraphic, &Self::_hideIdleStick, &Self::_deadZone,
                  &Self::_maxDistance, &Self::_fsmController>();
    record.Injects<&Self::_input, &Self::_characterControllerLock>();
}

}
