/*
 * Carries what happens to the character to the triggers of blocks, and then to the play room.
 * Physics callbacks, motor hits, ground changes and the button all end in OnTrigger, which finds
 * the fitting trigger, runs it and sends a message. Blocks call back in here for forced exits and
 * for collisions they noticed themselves. The only state kept between calls is the ground entered
 * last, which is needed to send its exit later.
 */
#include "Features/PipoControl/Triggers/PipoCharacterTriggerController.h"

#include "Engine/Objects/SceneObject.h"
#include "Engine/Physics/Collider.h"
#include "Engine/Physics/Physics.h"
#include "Features/PipoControl/Character/PipoCharacterController.h"
#include "Features/PipoControl/Mode/PipoControlModeEventBus.h"
#include "Features/PipoControl/Mode/PipoControlParts.h"
#include "Features/PipoControl/Triggers/PipoBlockTriggers.h"
#include "World/Meshes/BlockComponentRepo.h"

namespace Nimb::Game {

namespace {
const RegisterPipoCharacterPart<PipoCharacterTriggerController> registeredTriggers;
}

// The actions below use this pointer without a test, so it has to be set before a touch arrives.
void PipoCharacterTriggerController::OnAwake() { _pipoCharacterController = GetComponent<PipoCharacterController>(); }

void PipoCharacterTriggerController::OnStart() {
    _pipoControlModeEventBus->OnChangeGround.Add(*this, &PipoCharacterTriggerController::OnChangeGround);
}

// Does nothing for a null component, or for one without the wanted trigger or with a disabled one;
// no message is sent then either. The trigger runs first, and the room hears of it afterwards.
template <class Trigger, class Action>
void PipoCharacterTriggerController::OnTrigger(const Component* component, Action action, Type type, State state,
                                               int systemCallCount) const {
    auto* trigger = component ? component->GetComponent<Trigger>() : nullptr;
    if (!trigger) return;
    // The trigger interfaces do not derive from Component, so this casts across. An implementation
    // that is no component gives null, and counts as enabled.
    const auto* behaviour = dynamic_cast<const Component*>(trigger);
    if (behaviour && !behaviour->IsEnabled()) return;
    const Handle<const Component> kept(component);
    action(*trigger);
    // The block may be gone now.
    if (kept) SendTriggerEventToServer(*kept, type, state, systemCallCount);
}

void PipoCharacterTriggerController::SendTriggerEventToServer(const Component& component, Type type, State state,
                                                              int systemCallCount) const {
    // Playing alone is normal, so a missing or unconnected room just ends it.
    if (!_playRoom || !_playRoom->IsConnected()) return;
    // The touched object may be a part deep inside the block, while the identifier sits further
    // up.
    const auto* identifier = component.GetComponentInParent<BlockComponentIdentifier>();
    if (!identifier) return;
    auto message = std::make_shared<BlockInteractionMessage>();
    message->Type = type;
    message->State = state;
    message->TemplateBlockId = identifier->Id().ToString();
    message->SystemCallCount = systemCallCount;
    _playRoom->Send(std::move(message));
}

// The transform only serves as the place to search from. The count is passed on in the message, so
// that a chain of interactions asked for by the room can be followed.
void PipoCharacterTriggerController::Interaction(SceneObject& object, int systemCallCount) {
    OnTrigger<IVillageInteractableObject>(
        &object.GetTransform(), [this](auto& trigger) { trigger.OnInteraction(*_pipoCharacterController); },
        Type::Button, State::None, systemCallCount);
}

void PipoCharacterTriggerController::OnTriggerEnter(Collider& other) {
    if (!IsEnabled()) return;
    OnTrigger<IPipoAreaTriggerBehaviour>(
        &other, [this](auto& trigger) { trigger.OnEnter(*_pipoCharacterController); }, Type::Area, State::Enter);
}

void PipoCharacterTriggerController::OnTriggerExit(Collider& other) {
    if (!IsEnabled()) return;
    OnTrigger<IPipoAreaTriggerBehaviour>(
        &other, [this](auto& trigger) { trigger.OnExit(*_pipoCharacterController); }, Type::Area, State::Exit);
}

// Takes the same way as a real exit, but starts from the area itself, since there is no collider
// at hand.
void PipoCharacterTriggerController::OnTriggerExitByBlock(const PipoAreaTriggerBehaviour& area) {
    if (!IsEnabled()) return;
    OnTrigger<IPipoAreaTriggerBehaviour>(
        &area, [this](auto& trigger) { trigger.OnExit(*_pipoCharacterController); }, Type::Area, State::Exit);
}

// This normal is used as it comes, unlike that of a collision noticed by the block.
void PipoCharacterTriggerController::OnMotorHit(const Engine::RaycastHit& hit) {
    if (IsEnabled()) Hit(*hit.Collider, hit.Point, hit.Normal);
}

void PipoCharacterTriggerController::OnCollisionEnterByBlock(const Collision& collision) {
    // Its normal is that for the block.
    if (IsEnabled()) Hit(collision.Own, collision.Point, -collision.Normal);
}

// The parameters live only during this call; CollisionTriggerParams keeps its own copy.
void PipoCharacterTriggerController::Hit(Collider& block, Vector3 point, Vector3 normal) const {
    const CollisionParams params{&block, point, normal};
    OnTrigger<IPipoCollisionTriggerBehaviour>(
        &block, [&](auto& trigger) { trigger.OnCollision(params, *_pipoCharacterController); }, Type::ColliderHit,
        State::None);
}

// From block A, a jump gives null without force and changes nothing. Landing on B then sends the
// exit of A and the enter of B. Null with force sends only the exit of A.
void PipoCharacterTriggerController::OnChangeGround(PipoCharacterController& pipo, Transform* newGround,
                                                    bool forceEvent) {
    // Whoever jumps has not left his block yet.
    if (!newGround && !forceEvent) return;
    // Forgets the ground only if its trigger was really run.
    const auto leave = [&](IPipoGroundTriggerBehaviour& trigger) {
        trigger.OnExit(pipo);
        _enteredGround = nullptr;
    };
    OnTrigger<IPipoGroundTriggerBehaviour>(_enteredGround.Get(), leave, Type::Ground, State::Exit);
    // Remembers the new ground only if it has an enabled ground trigger, so plain floor is never
    // stored and gets no exit.
    const auto enter = [&](IPipoGroundTriggerBehaviour& trigger) {
        trigger.OnEnter(pipo);
        _enteredGround = newGround;
    };
    OnTrigger<IPipoGroundTriggerBehaviour>(newGround, enter, Type::Ground, State::Enter);
}

void PipoCharacterTriggerController::Describe(ComponentRecord<PipoCharacterTriggerController>& record) {
    using Self = PipoCharacterTriggerController;
    record.Injects<&Self::_pipoControlModeEventBus, &Self::_playRoom>();
}

}
