/*
 * Puts a Pipo on a ladder or a seat and gives him back his freedom later. Entering calls Hold, so
 * that a forced exit is heard, then places him and sets his animation; leaving calls LetGo and
 * undoes the state. Only the local Pipo is moved, while chairs note who sits where for all Pipos.
 * _climber and _held remember whom the block holds, which makes a second exit harmless and lets
 * OnDestroy free him.
 */
#include "Features/VillageLife/Blocks/PoseBlockActions.h"

#include <algorithm>
#include <limits>

#include "Engine/Objects/SceneObject.h"
#include "Engine/Records/ValueForms.h"
#include "Features/PipoControl/Character/PipoCharacterController.h"
#include "Features/PipoControl/Controls/PipoControlCameraController.h"
#include "Features/PipoControl/Mode/PipoControlModeEventBus.h"

namespace Nimb::Game {

namespace {

const RegisterComponent<LadderBlockActionBehaviour> registeredLadder;
const RegisterComponent<ChairBlockActionBehaviour> registeredChair;
const RegisterComponent<PipoPoseBlockActionBehaviour> registeredPose;

void GlideCamera(const PipoCharacterController& pipo) {
    if (auto* camera = pipo.GetComponent<PipoControlCameraController>()) camera->SetLerpCamera();
}

Quaternion Upright(const Transform& transform) {
    constexpr float almostUpright = 0.99f;
    // A tilt of up to about 8 degrees is left as it is. Beyond that only the heading stays: a
    // forward of {0.6, -0.8, 0} becomes {1, 0, 0}.
    if (transform.Up().y >= almostUpright) return transform.Rotation();
    const Vector3 forward = transform.Forward();
    return Quaternion::LookRotation(Vector3{forward.x, 0, forward.z}.Normalized());
}

}

void LadderBlockActionBehaviour::OnAction(BlockTouch* touch) {
    auto* pipo = touch->Pipo.Get();
    if (!pipo || !touch->IsLocalPlayer || pipo->IsInputActionState(PipoInputActionState::None)) return;
    // He may have climbed on from the ladder that holds him to this one.
    pipo->IsInputActionState(PipoInputActionState::Climb) ? pipo->BlockForceExit() : Enter(*pipo);
}

void LadderBlockActionBehaviour::Enter(PipoCharacterController& pipo) {
    Hold(pipo);
    // Marks that this ladder holds him. Exit and OnDestroy depend on it.
    _climber = pipo;
    GlideCamera(pipo);
    pipo.ResetVelocity();
    // He may have jumped onto it.
    pipo.SetVelocity({}, false);
    pipo.SetInputActionState(PipoInputActionState::Climb);
    pipo.ForcePosition(_startPivot->Position(), _startPivot->Rotation());
    pipo.SetForceAnimation(_pipoLadderMoveAnimationName, true);
    pipo.ResetGroundedTransform();
}

void LadderBlockActionBehaviour::Exit(PipoCharacterController& pipo) {
    LetGo(pipo);
    // A forced exit may come twice, or for one who is not on this ladder. Only the first call
    // after Enter finds a climber and changes his state.
    if (!std::exchange(_climber, nullptr)) return;
    pipo.ReturnMoveInputActionState();
    pipo.ResetFreezeController();
}

void LadderBlockActionBehaviour::ForceExit(PipoCharacterController& pipo, bool isLocalPlayer) {
    // Other players' Pipos never entered here, so there is nothing to undo for them.
    if (isLocalPlayer) Exit(pipo);
}

void LadderBlockActionBehaviour::OnDestroy() {
    // At the end of a walk he goes as well, and nothing can be done with him any more.
    if (_climber && _climber->IsActiveAndEnabled()) Exit(*_climber);
}

void LadderBlockActionBehaviour::Describe(ComponentRecord<LadderBlockActionBehaviour>& record) {
    using Self = LadderBlockActionBehaviour;
    record.Fields<&Self::_pipoLadderMoveAnimationName, &Self::_pipoLadderReachAnimationName, &Self::_startPivot>();
    // These names are spelled out, so renaming the members does not change them in the record.
    record.Field("StandingPivot", &Self::_standingPivot);
    record.Field("StandingCheckPoint", &Self::_standingCheckPoint);
    record.Operations<&Self::OnAction>();
}

void PipoPoseBaseBlockActionBehaviour::SetPose(PipoCharacterController& pipo, const Transform& pivot) {
    // Must be read before ForcePosition, or the way back would lead to the seat itself. There is
    // one such place for each block, which is enough because only the local Pipo gets here.
    BeforePosition = pipo.GetTransform().Position();
    BeforeRotation = pipo.GetTransform().Rotation();
    GlideCamera(pipo);
    pipo.SetVelocity({}, false);
    pipo.ForceLanding();
    pipo.ForcePosition(pivot.Position(), pivot.Rotation());
    pipo.SetForceAnimation(_pipoAnimationName, false);
    pipo.ResetGroundedTransform();
    // Each kind of pose decides here what stays frozen.
    SetFreezeController(pipo);
}

void PipoPoseBaseBlockActionBehaviour::Return(PipoCharacterController& pipo, Vector3 position, Quaternion rotation) {
    GlideCamera(pipo);
    pipo.ForcePosition(position, rotation);
    pipo.ResetFreezeController();
    pipo.ResetAnimator();
}

void PipoPoseBaseBlockActionBehaviour::Describe(ComponentRecord<PipoPoseBaseBlockActionBehaviour>& record) {
    record.Fields<&PipoPoseBaseBlockActionBehaviour::_pipoAnimationName>();
}

// One entry for each pivot, at the same index; an empty one means a free seat. It must run before
// the first touch, since SetSitUser writes by index.
void ChairBlockActionBehaviour::OnStart() { _users.resize(_pivots.size()); }

void ChairBlockActionBehaviour::OnAction(BlockTouch* touch) {
    auto* pipo = touch->Pipo.Get();
    if (!pipo) return;
    const bool isSitting = std::ranges::find(_users, pipo, &PipoOfSeat::Get) != _users.end();
    // A touch works as a switch: one who sits gets up and returns to where he stood before, anyone
    // else sits down.
    isSitting ? Exit(*pipo, touch->IsLocalPlayer, BeforePosition, BeforeRotation) : Enter(*pipo, touch->IsLocalPlayer);
}

void ChairBlockActionBehaviour::Enter(PipoCharacterController& pipo, bool isLocalPlayer) {
    const Transform* pivot = GetPivot(pipo);
    if (!pivot) return;
    // Done for all Pipos, so that each device knows which seats are taken. What follows concerns
    // the local player alone.
    SetSitUser(*pivot, pipo);
    if (!isLocalPlayer) return;
    pipo.PipoControlModeEventBus().OnInteractionBlockEnterEvent(Owner());
    Hold(pipo);
    _held = pipo;
    SetPose(pipo, *pivot);
}

void ChairBlockActionBehaviour::Exit(PipoCharacterController& pipo, bool isLocalPlayer, Vector3 position,
                                     Quaternion rotation) {
    // The seat becomes free on each device that handles the exit, even when the Pipo belongs to
    // another player.
    std::ranges::replace_if(_users, [&](const PipoOfSeat& user) { return user == &pipo; }, PipoOfSeat());
    if (!isLocalPlayer) return;
    LetGo(pipo);
    // Moves him only if this chair still held him, so a repeated exit does not put him back again.
    if (std::exchange(_held, nullptr)) Return(pipo, position, rotation);
}

void ChairBlockActionBehaviour::ForceExit(PipoCharacterController& pipo, bool isLocalPlayer) {
    // Unlike a touch, this leaves him where he is, only set upright, and does not take him back to
    // his old place.
    Exit(pipo, isLocalPlayer, pipo.GetTransform().Position(), Upright(pipo.GetTransform()));
}

void ChairBlockActionBehaviour::OnDestroy() {
    // Without this he would stay frozen after the chair has gone. An inactive Pipo is left alone.
    if (_held && _held->IsActiveAndEnabled()) ForceExit(*_held, true);
}

const Transform* ChairBlockActionBehaviour::GetNearestPivot(const PipoCharacterController& pipo) const {
    const Transform* nearest = nullptr;
    float distance = std::numeric_limits<float>::max();
    for (std::size_t i = 0; i < _pivots.size(); ++i) {
        const float own = Distance(_pivots[i]->Position(), pipo.GetTransform().Position());
        // Passes over taken seats and those no nearer than the best so far; of two equally near,
        // the first wins. With distances 1 (taken), 1.5 and 1.2, the third is chosen. The result
        // is null when no seat is free.
        if (IsSit(i) || own >= distance) continue;
        nearest = _pivots[i].Get();
        distance = own;
    }
    return nearest;
}

void ChairBlockActionBehaviour::SetSitUser(const Transform& pivot, PipoCharacterController& pipo) {
    // Compares addresses, so the pivot must be one of _pivots and not a copy.
    const auto seat = std::ranges::find(_pivots, &pivot, &Handle<Transform>::Get);
    _users[static_cast<std::size_t>(seat - _pivots.begin())] = pipo;
}

void ChairBlockActionBehaviour::SetFreezeController(PipoCharacterController& pipo) const {
    pipo.SetFreezeController(ControllerFreezeMask::Position);
    // On a rotatable chair he can still turn while he sits.
    if (!_isRotatable) pipo.SetFreezeController(ControllerFreezeMask::Rotation);
}

void ChairBlockActionBehaviour::Describe(ComponentRecord<ChairBlockActionBehaviour>& record) {
    using Self = ChairBlockActionBehaviour;
    record.Extends<PipoPoseBaseBlockActionBehaviour>();
    record.Fields<&Self::_pivots, &Self::_isRotatable>();
    record.Operations<&Self::OnAction>();
}

void PipoPoseBlockActionBehaviour::SetFreezeController(PipoCharacterController& pipo) const {
    // Here he can neither move nor turn, whatever the pose.
    pipo.SetFreezeController(ControllerFreezeMask::Position | ControllerFreezeMask::Rotation);
}

void PipoPoseBlockActionBehaviour::Describe(ComponentRecord<PipoPoseBlockActionBehaviour>& record) {
    record.Extends<PipoPoseBaseBlockActionBehaviour>();
    record.Fields<&PipoPoseBlockActionBehaviour::_pivot>();
}

}
