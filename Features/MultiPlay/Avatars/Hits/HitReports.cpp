/*
 * Decides whom and what the local player's attack may hit, and reports it to the room. Callers
 * gather colliders, find the player behind each with PlayerOf, ask CanHit, and check the line of
 * sight with FindObstacle before SendHit. Things of the map go through TryHitThing, which makes
 * its own checks. Nothing is changed on the spot: the hit shows when the message arrives, as in
 * PlayerLooks.
 */
#include "Features/MultiPlay/Avatars/Hits/HitReports.h"

#include "Engine/Objects/SceneObject.h"
#include "Engine/Physics/CharacterMotor.h"
#include "Engine/Physics/Physics.h"
#include "Features/MultiPlay/Avatars/Figures/TeamSettings.h"
#include "Features/MultiPlay/Room/Manager/MultiPlayManager.h"
#include "Features/MultiPlay/Room/Messages/PlayerMessages.h"
#include "Features/MultiPlay/Room/Players/MultiPlayMypoSyncBehaviour.h"
#include "Features/MultiPlay/Room/Players/MultiPlayPipoController.h"
#include "Features/MultiPlay/Room/Things/StockInstance.h"

namespace Nimb::Game {

bool HitReports::CanHit(const MultiPlayManager& room, const PlayMapSettings& settings,
                        const MultiPlayPipoController& target) {
    const MultiPlayPipoController* own = room.FindMultiPlayPipoController(room.OwnMid());
    // Until the room has a character for this device's player, he can hit nobody; nor can he hit
    // himself.
    if (!own || own == &target) return false;
    if (target.GetComponent<MultiPlayMypoSyncBehaviour>()->PropAppearanceKey() == MultiPlayMypoSyncBehaviour::Observer)
        return false;
    // Other teams can always be hit at this point. For a teammate, the setting of the attacker's
    // team decides.
    return own->Team() != target.Team() ||
           TeamSettings::ActionToTeammate(settings, own->Team()) == EnabledType::Enabled;
}

MultiPlayPipoController* HitReports::PlayerOf(const Collider& collider) {
    // A disguise hangs under the player's transform, so the search through the parents finds him
    // from its colliders as well.
    return collider.GetComponentInParent<MultiPlayPipoController>();
}

Vector3 HitReports::BodyOf(const MultiPlayPipoController& player) {
    const auto* motor = player.GetComponent<CharacterMotor>();
    return motor ? player.GetTransform().TransformPoint(motor->Center()) : player.GetTransform().Position();
}

const Collider* HitReports::FindObstacle(Vector3 from, Vector3 to) {
    // The ray ends at the target point, so things behind it do not count, and triggers do not
    // block it.
    const auto hit = Physics::Raycast({from, to - from}, Distance(from, to), {AllLayers, Triggers::Ignored});
    return hit ? hit->Collider : nullptr;
}

void HitReports::SendHit(MultiPlayManager& room, const MultiPlayPipoController& target) {
    auto message = std::make_shared<PipoActionMessage>();
    message->TargetMid = target.GetMid().Text();
    room.SendNetworkMessage(std::move(message));
}

void HitReports::TryHitThing(MultiPlayManager& room, Vector3 from, const Collider& collider) {
    const auto* hit = collider.GetComponent<StockInstanceCollider>();
    if (!hit || !hit->StockInstance) return;
    const Collider* obstacle = FindObstacle(from, collider.WorldBounds().Center);
    // The ray aims at the middle of the thing and so may well meet the thing itself, which is no
    // obstacle.
    if (obstacle && obstacle != &collider) return;
    auto message = std::make_shared<PipoStockActionMessage>();
    message->SceneIndex = hit->StockInstance->SceneIndex();
    message->InstanceId = hit->StockInstance->PlayInstanceKey().GetValue();
    room.SendNetworkMessage(std::move(message));
}

}
