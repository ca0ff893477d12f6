/*
 * Reports to the room when the player's collider begins or ceases to touch a thing of the map.
 * Both trigger events end in one function, which sends a message for those who listen and also
 * enters the touch in the register of his sync behaviour.
 */
#include "Features/MultiPlay/Avatars/Hits/PlayerTouches.h"

#include "Engine/Objects/SceneObject.h"
#include "Features/MultiPlay/Avatars/Hits/MultiPlayMypoColliderBehaviour.h"
#include "Features/MultiPlay/Room/Manager/MultiPlayManager.h"
#include "Features/MultiPlay/Room/Messages/PlayerMessages.h"
#include "Features/MultiPlay/Room/Players/MultiPlayMypoSyncBehaviour.h"
#include "Features/MultiPlay/Room/Things/StockInstance.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<MultiPlayMypoColliderBehaviour> registeredMypoCollider;
const RegisterComponent<PlayerTouches> registeredPlayerTouches;
}

void PlayerTouches::OnStart() {
    _mypoColliderBehaviour->OnTriggerEnterEvent.Add(*this, &PlayerTouches::HandleEnter);
    _mypoColliderBehaviour->OnTriggerExitEvent.Add(*this, &PlayerTouches::HandleExit);
}

void PlayerTouches::HandleEnter(Collider& other) { Tell(other, TriggerEvent::Enter); }
void PlayerTouches::HandleExit(Collider& other) { Tell(other, TriggerEvent::Exit); }

void PlayerTouches::Tell(const Collider& other, TriggerEvent event) {
    const auto* touched = other.GetComponent<StockInstanceCollider>();
    // Other colliders, and those whose link to a thing is empty, are passed over.
    if (!touched || !touched->StockInstance) return;
    const StockInstance& instance = *touched->StockInstance;
    // The message and the register below get the same pair, so that both mean the same thing.
    const int scene = instance.SceneIndex(), id = instance.PlayInstanceKey().GetValue();
    auto message = std::make_shared<PipoTriggerEventMessage>();
    message->Event = event;
    message->SceneIndex = scene;
    message->InstanceId = id;
    _room->SendNetworkMessage(std::move(message));
    // True on entering and false on leaving, so an exit takes back the entry. The register is what
    // lets the room tell the exit of a player who goes away while he still touches something. The
    // sync behaviour has to sit on the same object, as it is dereferenced at once.
    MultiPlayMypoSyncBehaviour::RegisterTriggerOnServer(*GetComponent<MultiPlayMypoSyncBehaviour>(), scene, id,
                                                        event == TriggerEvent::Enter);
}

void PlayerTouches::Describe(ComponentRecord<PlayerTouches>& record) {
    using Self = PlayerTouches;
    record.Fields<&Self::_mypoColliderBehaviour>();
    record.Injects<&Self::_room>();
}

}
