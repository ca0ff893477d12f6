/*
 * Passes the throws of the player's own figure from the mode's event bus on to the room, as one
 * message each. No ball is made here.
 */
#include "Features/MultiPlay/Avatars/Throws/MultiPlayPipoFireProjectileBehaviour.h"

#include "Engine/Objects/SceneObject.h"
#include "Features/MultiPlay/Avatars/Hits/HitReports.h"
#include "Features/MultiPlay/Room/Manager/MultiPlayManager.h"
#include "Features/MultiPlay/Room/Messages/PlayerMessages.h"
#include "Features/MultiPlay/Room/Players/MultiPlayPipoController.h"
#include "Features/PipoControl/Character/PipoCharacterController.h"
#include "Features/PipoControl/Mode/PipoControlModeEventBus.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<MultiPlayPipoFireProjectileBehaviour> registeredPipoFireProjectile;
}

void MultiPlayPipoFireProjectileBehaviour::OnStart() {
    _pipoControlModeEventBus->OnFireProjectileEvent.Add(*this, &MultiPlayPipoFireProjectileBehaviour::OnFireProjectile);
}

void MultiPlayPipoFireProjectileBehaviour::OnFireProjectile(PipoCharacterController& pipo, Vector3 direction) {
    // The event names the figure that throws, and only the one on this very object counts. Without
    // the comparison, a throw by another figure would be sent as this player's.
    if (!IsEnabled() || &pipo.Owner() != &Owner()) return;
    auto message = std::make_shared<PipoFireProjectileMessage>();
    // Stamped with the room's time rather than a local clock. The ball starts at the body point
    // from HitReports, the same one that blasts are measured against.
    message->ProjectileState = {.FireTimestamp = static_cast<float>(_playRoom->Time()),
                                .FirePosition = HitReports::BodyOf(*GetComponent<MultiPlayPipoController>()),
                                .FireDirection = direction};
    _room->SendNetworkMessage(std::move(message));
}

void MultiPlayPipoFireProjectileBehaviour::Describe(ComponentRecord<MultiPlayPipoFireProjectileBehaviour>& record) {
    using Self = MultiPlayPipoFireProjectileBehaviour;
    // OnStart uses the bus unchecked, so injection has to come before it.
    record.Injects<&Self::_room, &Self::_playRoom, &Self::_pipoControlModeEventBus>();
}

}
