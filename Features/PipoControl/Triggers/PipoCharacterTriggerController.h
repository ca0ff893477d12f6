#pragma once

#include "Engine/Injection/Argument.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Physics/Contacts.h"
#include "Features/PipoControl/Things/VillageInteraction.h"
#include "Features/PipoControl/Triggers/BlockInteractionMessage.h"

namespace Nimb::Game {

class PipoAreaTriggerBehaviour;

// Tells blocks what the character does with them: he comes into their volume, runs into them, stands on them, or uses
// them. The other players of a room hear of it as well.
class PipoCharacterTriggerController : public Component,
                                       public IPipoInteraction,
                                       public ITriggerListener,
                                       public IMotorHitListener {
public:
    using Type = BlockInteractionMessage::InteractionType;
    using State = BlockInteractionMessage::InteractionState;

    void Interaction(SceneObject& object, int systemCallCount) override;
    // He counts as gone, though he may still be there.
    void OnTriggerExitByBlock(const PipoAreaTriggerBehaviour& area);
    // The block has run into him.
    void OnCollisionEnterByBlock(const Collision& collision);
    void SendTriggerEventToServer(const Component& component, Type type, State state, int systemCallCount) const;

    void OnTriggerEnter(Collider& other) override;
    void OnTriggerExit(Collider& other) override;
    void OnMotorHit(const Engine::RaycastHit& hit) override;

    void OnAwake() override;
    void OnStart() override;
    static void Describe(ComponentRecord<PipoCharacterTriggerController>& record);

private:
    template <class Trigger, class Action>
    void OnTrigger(const Component* component, Action action, Type type, State state, int systemCallCount = 0) const;
    void Hit(Collider& block, Vector3 point, Vector3 normal) const;
    void OnChangeGround(PipoCharacterController& pipo, Transform* newGround, bool forceEvent);

    PipoControlModeEventBus* _pipoControlModeEventBus = nullptr;
    Optional<IPlayRoom> _playRoom;
    PipoCharacterController* _pipoCharacterController = nullptr;
    // Whose trigger he has entered last, and not left.
    Handle<Transform> _enteredGround;
};

}
