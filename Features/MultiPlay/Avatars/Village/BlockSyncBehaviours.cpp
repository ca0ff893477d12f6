/*
 * Replays on this device what room messages tell of blocks. One component sets the state of lifts;
 * the other looks up the block and the sender's figure and calls the matching trigger on the
 * block. Blocks are found by their id in BlockComponentRepo, and a message whose block is not
 * there is dropped without an error.
 */
#include "Features/MultiPlay/Avatars/Village/BlockSyncBehaviours.h"

#include "Engine/Objects/SceneObject.h"
#include "Features/MultiPlay/Room/Manager/MultiPlayManager.h"
#include "Features/MultiPlay/Room/Players/MultiPlayPipoController.h"
#include "Features/PipoControl/Character/PipoCharacterController.h"
#include "Features/PipoControl/Triggers/BlockInteractionMessage.h"
#include "Features/PipoControl/Triggers/PipoBlockTriggers.h"
#include "Features/VillageLife/Blocks/LiftBlockActionBehaviour.h"
#include "World/Meshes/BlockComponentRepo.h"

namespace Nimb::Game {

namespace {

const RegisterComponent<MultiPlayBlockSyncBehaviour> registeredBlockSync;
const RegisterComponent<MultiPlayBlockTriggerSyncBehaviour> registeredBlockTriggerSync;

using State = BlockInteractionMessage::InteractionState;

// Of areas and of ground.
template <class Trigger>
void EnterOrExit(Trigger* trigger, State state, PipoCharacterController& pipo) {
    // A block without such a trigger is passed over, and None does nothing. The throw below is
    // reached only by a number outside the three states, which an enum can still hold.
    switch (state) {
        case State::None: return;
        case State::Enter: return trigger ? trigger->OnEnterSync(pipo) : void();
        case State::Exit: return trigger ? trigger->OnExitSync(pipo) : void();
    }
    throw ArgumentOutOfRangeException("State");
}

}

void MultiPlayBlockSyncBehaviour::OnAwake() {
    _lifts = _room->Subscribe<LiftBlockSyncMessage>([](const LiftBlockSyncMessage& message, const Mid&) {
        auto* lift =
            dynamic_cast<LiftBlockActionBehaviour*>(BlockComponentRepo::Get(TemplateBlockId(message.TemplateBlockId)));
        // The cast gives null for a block that is missing and for one that is no lift, so a wrong
        // id changes nothing.
        if (lift) lift->SetData(message);
    });
}

void MultiPlayBlockSyncBehaviour::Describe(ComponentRecord<MultiPlayBlockSyncBehaviour>& record) {
    record.Injects<&MultiPlayBlockSyncBehaviour::_room>();
}

void MultiPlayBlockTriggerSyncBehaviour::OnAwake() {
    _interactions = _room->Subscribe<BlockInteractionMessage>(
        [this](const BlockInteractionMessage& message, const Mid& caster) { Replay(message, caster); });
}

void MultiPlayBlockTriggerSyncBehaviour::Replay(const BlockInteractionMessage& message, const Mid& caster) const {
    using enum BlockInteractionMessage::InteractionType;
    const MultiPlayPipoController* player = _room->FindMultiPlayPipoController(caster);
    const Component* block = BlockComponentRepo::Get(TemplateBlockId(message.TemplateBlockId));
    // The local player's own messages end here, so his interaction is not played a second time
    // through the Sync calls. A figure or a block that is not there ends it as well.
    if (!player || player->IsLocalPlayer() || !block) return;
    // Not checked, so every figure of another player must carry a PipoCharacterController beside
    // its MultiPlayPipoController.
    auto& pipo = *player->GetComponent<PipoCharacterController>();
    // The interface to look for follows from the method passed in:
    // &IPipoCollisionTriggerBehaviour::OnCollisionSync searches the block for an
    // IPipoCollisionTriggerBehaviour and calls it with the figure.
    const auto replay = [&]<class Trigger>(void (Trigger::*operation)(PipoCharacterController&)) {
        if (auto* trigger = block->GetComponentInChildren<Trigger>()) (trigger->*operation)(pipo);
    };
    // State matters for Area and Ground only, which have an enter and an exit. The other three are
    // single events and ignore it.
    switch (message.Type) {
        case Area: return EnterOrExit(block->GetComponentInChildren<IPipoAreaTriggerBehaviour>(), message.State, pipo);
        case ColliderHit: return replay(&IPipoCollisionTriggerBehaviour::OnCollisionSync);
        case Ground:
            return EnterOrExit(block->GetComponentInChildren<IPipoGroundTriggerBehaviour>(), message.State, pipo);
        case Button: return replay(&IMultiPlayVillageInteractableObject::OnInteractionSync);
        case Force: return replay(&IBlockExitTriggerBehaviour::OnForceExit);
    }
    throw ArgumentOutOfRangeException("Type");
}

void MultiPlayBlockTriggerSyncBehaviour::Describe(ComponentRecord<MultiPlayBlockTriggerSyncBehaviour>& record) {
    record.Injects<&MultiPlayBlockTriggerSyncBehaviour::_room>();
}

}
