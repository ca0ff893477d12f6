/*
 * Ties a block behaviour to its identifier and lets a character be forced out of a block. OnStart
 * must have run before BlockId is asked for. Hold and LetGo add and remove the listener for forced
 * exits, and HandleForceExit carries the exit out and then reports it.
 */
#include "Features/VillageLife/Blocks/BlockActionBehaviour.h"

#include <algorithm>

#include "Engine/Assets/AssetKind.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Records/ValueForms.h"
#include "Features/PipoControl/Character/PipoCharacterController.h"
#include "Features/PipoControl/Mode/PipoControlModeEventBus.h"
#include "Features/PipoControl/Triggers/PipoCharacterTriggerController.h"
#include "World/Meshes/BlockComponentRepo.h"

namespace Nimb::Game {

namespace {
const RegisterSettings<AnimationCurveBlockActionSO> registeredAnimationCurveBlockActionSO;
}

void BlockActionBehaviour::OnStart() {
    const auto identifiers = Owner().GetComponents<BlockComponentIdentifier>();
    // An object can carry several identifiers, so the one that names this very component is looked
    // for, not simply the first.
    const auto own = std::ranges::find(identifiers, this, &BlockComponentIdentifier::GetNamed);
    if (own == identifiers.end()) throw InvalidOperationException("Nobody has named the block " + Name());
    _blockComponentIdentifier = *own;
}

// Reads through the identifier that OnStart stores, so it is not to be called earlier.
const TemplateBlockId& BlockActionBehaviour::BlockId() const { return _blockComponentIdentifier->Id(); }

void ExitBlockActionBehaviour::Hold(PipoCharacterController& pipo) {
    pipo.PipoControlModeEventBus().OnBlockForceExitEvent.Add(*this, &ExitBlockActionBehaviour::HandleForceExit);
}

void ExitBlockActionBehaviour::LetGo(PipoCharacterController& pipo) {
    // Removal takes the same object and method as Hold did, so the two must be changed together.
    pipo.PipoControlModeEventBus().OnBlockForceExitEvent.Remove(*this, &ExitBlockActionBehaviour::HandleForceExit);
}

void ExitBlockActionBehaviour::HandleForceExit(PipoCharacterController& pipo) {
    ForceExit(pipo, true);
    const auto* triggers = pipo.GetComponent<PipoCharacterTriggerController>();
    // A character without a trigger controller still leaves the block, but no exit is sent to the
    // server.
    if (triggers)
        triggers->SendTriggerEventToServer(*this, BlockInteractionMessage::InteractionType::Force,
                                           BlockInteractionMessage::InteractionState::Exit, 0);
}

void AnimationCurveBlockActionSO::Describe(Record<AnimationCurveBlockActionSO>& record) {
    record.Fields<&AnimationCurveBlockActionSO::_animationCurve>();
}

}
