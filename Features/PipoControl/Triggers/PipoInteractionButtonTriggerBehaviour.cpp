/*
 * Lets a block be used by the button. It registers with the manager of the current walk while it
 * is enabled, which makes it one of the objects the player can choose. A press by this device's
 * player is tested, starts the cool time, runs the event and is told to the quests; a press by
 * another player only runs the event.
 */
#include <charconv>

#include "Base/Types/PlayEventType.h"
#include "Engine/Objects/SceneObject.h"
#include "Features/PipoControl/Character/PipoCharacterController.h"
#include "Features/PipoControl/Triggers/PipoBlockTriggers.h"
#include "Framework/System/Signals/GlobalEventBus.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<PipoInteractionButtonTriggerBehaviour> registeredPipoInteractionButtonTriggerBehaviour;
}

// The manager must be found before registering, and InitBlockAction comes last, when the block is
// already known to it.
void PipoInteractionButtonTriggerBehaviour::OnStart() {
    _manager = IVillageInteractionObjectManager::CurrentActive();
    // The program of a play room has the same blocks, but nobody who walks there.
    if (!_manager) return;
    Register();
    if (InitBlockAction) InitBlockAction();
}

// Does nothing if enabling comes before OnStart, since _manager is still null then; OnStart makes
// up for it.
void PipoInteractionButtonTriggerBehaviour::Register() {
    if (!_manager || _manager->IsObjectRegistered(Owner())) return;
    _manager->RegisterObject(VillageInteractionObjectType::SpecialBlock, Owner(), this, nullptr);
}

void PipoInteractionButtonTriggerBehaviour::OnEnable() { Register(); }

void PipoInteractionButtonTriggerBehaviour::OnDisable() {
    if (_manager && _manager->IsObjectRegistered(Owner())) _manager->UnregisterObject(Owner());
}

void PipoInteractionButtonTriggerBehaviour::OnInteraction(PipoCharacterController& pipo) {
    if (IsOwner(pipo) || !IsEnableInteraction()) return;
    // Started before the event, so an operation that presses the same block again already meets
    // the rest.
    _blockActionCoolTime.Execute();
    const Handle<Object> self(*this);
    _onButtonTrigger.Invoke(&pipo, true);
    // The name and the event bus are members, so they may be read only if the block has survived
    // its event.
    if (self) TellQuests();
}

// Blocks are named by their keys.
void PipoInteractionButtonTriggerBehaviour::TellQuests() const {
    const std::string& name = Owner().Name;
    int key = 0;
    const auto [end, error] = std::from_chars(name.data(), name.data() + name.size(), key);
    // The whole name has to be a number: "120" gives 120, but "120a" stops early and an empty name
    // is an error, and neither is told.
    if (!_globalEventBus || error != std::errc() || end != name.data() + name.size()) return;
    _globalEventBus->InvokePlayEvent(PlayEventType::Event_OnceSpecialBlockInteractionInPipoControlMode_ClientCheckOnly,
                                     PlayEventArgs(key));
}

void PipoInteractionButtonTriggerBehaviour::OnInteractionSync(PipoCharacterController& pipo) {
    _onButtonTrigger.Invoke(&pipo, false);
}

void PipoInteractionButtonTriggerBehaviour::Describe(ComponentRecord<PipoInteractionButtonTriggerBehaviour>& record) {
    using Self = PipoInteractionButtonTriggerBehaviour;
    record.Extends<PipoBlockTriggerBehaviour>();
    record.Fields<&Self::_onButtonTrigger>();
    record.Injects<&Self::_globalEventBus>();
}

}
