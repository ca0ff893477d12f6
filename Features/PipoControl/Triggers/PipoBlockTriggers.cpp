/*
 * Decides whether a touch reported by the character's trigger controller sets a block off, and
 * runs the block's events if so. Touches of this device's player pass the tests for owner, cool
 * time, direction or wall, as far as the kind of trigger has them; those of other players pass
 * fewer. The events may destroy the block, so code that goes on afterwards first asks a handle to
 * itself. Forced exits and hits by moving blocks take the way back through the controller, so that
 * they are handled like the others.
 */
#include "Features/PipoControl/Triggers/PipoBlockTriggers.h"

#include "Engine/Objects/SceneObject.h"
#include "Engine/Physics/Collider.h"
#include "Engine/Physics/KinematicBody.h"
#include "Engine/Tasks/Await.h"
#include "Engine/Tasks/IfAlive.h"
#include "Features/PipoControl/Character/PipoCharacterController.h"
#include "Features/PipoControl/Triggers/PipoCharacterTriggerController.h"

namespace Nimb::Game {

namespace {

const RegisterComponent<PipoAreaTriggerBehaviour> registeredPipoAreaTriggerBehaviour;
const RegisterComponent<PipoCollisionTriggerBehaviour> registeredPipoCollisionTriggerBehaviour;
const RegisterComponent<PipoGroundTriggerBehaviour> registeredPipoGroundTriggerBehaviour;

// Of directions that count as the same.
constexpr float leastDot = 0.9f;

}

// A hit of another player has only default values here, with a null collider, so it throws instead
// of handing them out.
const Game::CollisionParams& CollisionTriggerParams::CollisionParams() const {
    if (!IsLocalPlayer) throw InvalidOperationException("로컬에서만 제공됩니다. 필요하다면 확장해주세요.");
    return _params;
}

// Without an OwnerMid, or for a character that is no member of a play room, nobody is the owner
// and the block works for him.
bool PipoBlockTriggerBehaviour::IsOwner(const PipoCharacterController& pipo) const {
    const auto* member = OwnerMid ? pipo.GetComponent<IPlayRoomMember>() : nullptr;
    return member && member->GetMid() == *OwnerMid;
}

void PipoBlockTriggerBehaviour::Describe(ComponentRecord<PipoBlockTriggerBehaviour>& record) {
    using Self = PipoBlockTriggerBehaviour;
    record.Fields<&Self::_useCoolTime, &Self::_blockActionCoolTime>();
}

void PipoAreaTriggerBehaviour::OnEnter(PipoCharacterController& pipo) {
    if (IsOwner(pipo)) return;
    // A new entry makes exits count again after a forced one.
    _autoExited = false;
    if (_useCoolTime) {
        if (!_blockActionCoolTime.IsExecutable()) return;
        // With a cool time of 5, an entry at 10 rests the block until 15. If the rest starts on
        // exit instead, leaving at 18 rests it until 23.
        if (_coolTimeStartType == CoolTimeStartType::Enter) _blockActionCoolTime.Execute();
    }
    const Handle<Object> self(*this);
    _onEnterTrigger.Invoke(&pipo, true);
    if (!self) return;
    _isEnter = true;
    if (!_useForceExitAfterDelay) return;
    // Calls off the exit still waiting from an earlier entry, so that only the latest one counts
    // down.
    std::exchange(_leaving, CancellationSource()).Cancel();
    ExitLaterAsync(pipo, _leaving.Token());
}

// Holds the character by a handle, since he may be gone when the delay ends. The exit goes through
// his controller and not straight to OnExit, so that a connected room is told of it too.
Task<> PipoAreaTriggerBehaviour::ExitLaterAsync(Handle<PipoCharacterController> pipo, CancellationToken token) {
    co_await IfAlive(*this, Delay(_forceExitAfterDelayTime, token));
    if (!pipo) co_return;
    if (auto* triggers = pipo->GetComponent<PipoCharacterTriggerController>()) triggers->OnTriggerExitByBlock(*this);
    // Set only after the exit has gone through, because OnExit returns early while this is true.
    _autoExited = true;
}

void PipoAreaTriggerBehaviour::OnExit(PipoCharacterController& pipo) {
    if (IsOwner(pipo) || _autoExited) return;
    // Needs an accepted entry, so leaving after a refused one does not start the rest anew.
    if (_useCoolTime && _isEnter && _coolTimeStartType == CoolTimeStartType::Exit) _blockActionCoolTime.Execute();
    _isEnter = false;
    // He has left by himself, so the forced exit must not follow.
    std::exchange(_leaving, CancellationSource()).Cancel();
    _onExitTrigger.Invoke(&pipo, true);
}

// Lets everything pass unless both flags are set. With a cool time of 5 that starts on exit, an
// entry at 10 passes and starts nothing, an exit at 12 starts the rest, and an entry at 14 is
// refused.
bool PipoAreaTriggerBehaviour::PassCoolTimeSync(CoolTimeStartType now) {
    if (!_useCoolTime || !_useCoolTimeSync) return true;
    if (!_blockActionCoolTime.IsExecutable()) return false;
    if (_coolTimeStartType == now) _blockActionCoolTime.Execute();
    return true;
}

void PipoAreaTriggerBehaviour::OnEnterSync(PipoCharacterController& pipo) {
    if (PassCoolTimeSync(CoolTimeStartType::Enter)) _onEnterTrigger.Invoke(&pipo, false);
}

void PipoAreaTriggerBehaviour::OnExitSync(PipoCharacterController& pipo) {
    if (PassCoolTimeSync(CoolTimeStartType::Exit)) _onExitTrigger.Invoke(&pipo, false);
}

void PipoAreaTriggerBehaviour::Describe(ComponentRecord<PipoAreaTriggerBehaviour>& record) {
    using Self = PipoAreaTriggerBehaviour;
    record.Extends<PipoBlockTriggerBehaviour>();
    record.Fields<&Self::_coolTimeStartType, &Self::_useCoolTimeSync, &Self::_useForceExitAfterDelay,
                  &Self::_forceExitAfterDelayTime, &Self::_onEnterTrigger, &Self::_onExitTrigger>();
}

// A block that moves can run into a character who stands still, so it listens for collisions
// itself. Others rely on the hits that the character's own motor reports.
void PipoCollisionTriggerBehaviour::OnStart() {
    if (!_isSelfMoving) return;
    Owner().GetOrAddComponent<KinematicBody>();
    auto& receiver = Owner().AddComponent<CollisionCallbackReceiver>();
    receiver.OnCollisionEnterEvent.Add(*this, &PipoCollisionTriggerBehaviour::HandleCollision);
}

// Goes by way of the character, whose controller calls OnCollision here and then tells the room.
void PipoCollisionTriggerBehaviour::HandleCollision(const Collision& collision) {
    auto* triggers = collision.Other.GetComponent<PipoCharacterTriggerController>();
    if (triggers) triggers->OnCollisionEnterByBlock(collision);
}

// Compares with the block's own up direction, so the sides turn with the block. For unit vectors,
// 0.9 is an angle of about 26 degrees: a normal 20 degrees off gives 0.94 and is a top hit, one 30
// degrees off gives 0.87 and is a side hit.
bool PipoCollisionTriggerBehaviour::IsHitFrom(Vector3 normal) const {
    const float top = Dot(normal, GetTransform().Up());
    switch (_hitDirectionType) {
        case HitDirectionType::Every: return true;
        case HitDirectionType::Top: return top >= leastDot;
        case HitDirectionType::Side: return top < leastDot && -top < leastDot;
        case HitDirectionType::Bottom: return -top >= leastDot;
    }
    return false;
}

void PipoCollisionTriggerBehaviour::OnCollision(const CollisionParams& params, PipoCharacterController& controller) {
    // Comes before the cool time, so a hit from the wrong side does not use it up.
    if (IsOwner(controller) || !IsHitFrom(params.Normal)) return;
    if (_useCoolTime && !_blockActionCoolTime.TryExecute()) return;
    const Handle<Object> self(*this);
    _onHitTrigger.Invoke(&controller, true);
    CollisionTriggerParams hit(controller, params);
    if (self) _onHitTriggerDetail.Invoke(hit);
}

// The message from the room carries neither point nor normal, so no direction can be tested, and
// operations on the detailed event must not ask for the hit's parameters.
void PipoCollisionTriggerBehaviour::OnCollisionSync(PipoCharacterController& controller) {
    const Handle<Object> self(*this);
    _onHitTrigger.Invoke(&controller, false);
    CollisionTriggerParams hit(controller);
    if (self) _onHitTriggerDetail.Invoke(hit);
}

void PipoCollisionTriggerBehaviour::Describe(ComponentRecord<PipoCollisionTriggerBehaviour>& record) {
    using Self = PipoCollisionTriggerBehaviour;
    record.Extends<PipoBlockTriggerBehaviour>();
    record.Fields<&Self::_hitDirectionType, &Self::_isSelfMoving, &Self::_onHitTrigger, &Self::_onHitTriggerDetail>();
}

// Here up is that of the world. A block tilted by more than about 26 degrees counts as attached to
// a wall, and so does one that is upside down.
bool PipoGroundTriggerBehaviour::IsAttachedToWall() const { return GetTransform().Up().y < leastDot; }

void PipoGroundTriggerBehaviour::OnEnter(PipoCharacterController& pipo) {
    if (!IsOwner(pipo) && CheckCondition()) _onEnterTrigger.Invoke(&pipo, true);
}
void PipoGroundTriggerBehaviour::OnExit(PipoCharacterController& pipo) {
    if (!IsOwner(pipo) && CheckCondition()) _onExitTrigger.Invoke(&pipo, true);
}
void PipoGroundTriggerBehaviour::OnEnterSync(PipoCharacterController& pipo) {
    if (CheckCondition()) _onEnterTrigger.Invoke(&pipo, false);
}
void PipoGroundTriggerBehaviour::OnExitSync(PipoCharacterController& pipo) {
    if (CheckCondition()) _onExitTrigger.Invoke(&pipo, false);
}

void PipoGroundTriggerBehaviour::Describe(ComponentRecord<PipoGroundTriggerBehaviour>& record) {
    using Self = PipoGroundTriggerBehaviour;
    record.Extends<PipoBlockTriggerBehaviour>();
    record.Fields<&Self::_ignoreWhenAttachedToWall, &Self::_onEnterTrigger, &Self::_onExitTrigger>();
}

}
