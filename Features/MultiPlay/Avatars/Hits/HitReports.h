#pragma once

#include "Engine/Core/Vector.h"
#include "Features/MultiPlay/Avatars/Fwd.h"

// What a punch and a blast have in common. The player's own device finds out whom they hit, and the room passes it on.
namespace Nimb::Game::HitReports {

// Whether the map lets the player of this device hit him. Nobody hits those who only watch.
bool CanHit(const MultiPlayManager& room, const PlayMapSettings& settings, const MultiPlayPipoController& target);
// That of the character which the collider belongs to, be it his body or what he looks like. Null for all else.
MultiPlayPipoController* PlayerOf(const Collider& collider);
// The middle of his body.
Vector3 BodyOf(const MultiPlayPipoController& player);
// The first solid thing on the way. Null when there is none.
const Collider* FindObstacle(Vector3 from, Vector3 to);

void SendHit(MultiPlayManager& room, const MultiPlayPipoController& target);
// If it belongs to a thing of the map, and nothing stands before it.
void TryHitThing(MultiPlayManager& room, Vector3 from, const Collider& collider);

}
