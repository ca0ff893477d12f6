/*
 * Carries out the punch of the local player when his character tries an action. A box query
 * gathers colliders roughly, then each player found must pass the rules of HitReports, an exact
 * test of height, distance and angle, and a check for obstacles. Hits go to the room as messages,
 * and so does the attempt itself, even when it met nothing.
 */
#include "Features/MultiPlay/Avatars/Hits/MultiPlayPipoActionBehaviour.h"

#include <algorithm>
#include <cmath>

#include "Engine/Objects/SceneObject.h"
#include "Engine/Physics/Physics.h"
#include "Features/MultiPlay/Avatars/Hits/HitReports.h"
#include "Features/MultiPlay/Room/Manager/MultiPlayManager.h"
#include "Features/MultiPlay/Room/Messages/PlayerMessages.h"
#include "Features/MultiPlay/Room/Players/MultiPlayPipoController.h"
#include "Features/PipoControl/Character/PipoCharacterController.h"
#include "Features/PipoControl/Mode/PipoControlModeEventBus.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<MultiPlayPipoActionBehaviour> registeredPipoAction;
}

void MultiPlayPipoActionBehaviour::OnStart() {
    _pipoControlModeEventBus->OnTryActionEvent.Add(*this, &MultiPlayPipoActionBehaviour::HandleTryAction);
}

void MultiPlayPipoActionBehaviour::HandleTryAction(PipoCharacterController& pipo) {
    // The event names the character that acts, and it may still arrive while this component is
    // disabled, so both are checked.
    if (!IsEnabled() || &pipo.Owner() != &Owner()) return;
    const Vector3 center = GetTransform().Position() + Vector3::Up * (_multiPlayConstSettings->HitHeight / 2);
    const int count = CollectColliders(center);
    // The list serves one punch only; otherwise whoever was hit once could not be hit again.
    _targetMids.clear();
    for (const Collider* collider : std::span(_hitResults).first(static_cast<std::size_t>(count))) {
        const MultiPlayPipoController* player = HitReports::PlayerOf(*collider);
        if (player && HitReports::CanHit(*_room, *_playMapSettings, *player)) TryHitPlayer(*player, *collider, center);
        HitReports::TryHitThing(*_room, center, *collider);
    }
    _room->SendNetworkMessage(std::make_shared<PipoTryActionMessage>());
}

// A box around the part of the circle that he reaches.
int MultiPlayPipoActionBehaviour::CollectColliders(Vector3 center) {
    const MultiPlayConstSettings& settings = *_multiPlayConstSettings;
    const float half = settings.HitAngle / 2 * DegreesToRadians, radius = settings.HitRadius;
    // Up to 180 degrees nothing behind him is reached, and this is 0. At 240 degrees half is 120,
    // the cosine -0.5, and the box reaches back half a radius.
    const float behind = std::min(0.0f, std::cos(half)) * radius;
    // The sector is widest at 90 degrees to each side, so a larger half angle must not make the
    // sine shrink again.
    const float width = radius * std::sin(std::min(half, 90 * DegreesToRadians));
    const Quaternion yaw = Quaternion::Euler(0, GetTransform().EulerAngles().y, 0);
    // The box takes half sizes. At 240 degrees and radius 2 it runs from -1 to 2 along his view:
    // centre 0.5, half depth 1.5.
    return Physics::OverlapBox(center + yaw * Vector3{0, 0, (radius + behind) / 2},
                               {width, settings.HitHeight / 2, (radius - behind) / 2}, yaw, _hitResults,
                               {.Layers = AllLayers});
}

void MultiPlayPipoActionBehaviour::TryHitPlayer(const MultiPlayPipoController& target, const Collider& collider,
                                                Vector3 center) {
    // A player can have several colliders in the box, but one punch hits him once.
    if (std::ranges::find(_targetMids, target.GetMid()) != _targetMids.end()) return;
    const Vector3 body = HitReports::BodyOf(target);
    if (!IsWithinReach(body - center)) return;
    const Collider* obstacle = HitReports::FindObstacle(center, body);
    // The ray goes to the middle of the body, whichever collider is tested. If it meets another
    // collider of the same player first, this one fails, but that one passes in its own turn.
    // Hence he is noted as hit only below.
    if (obstacle && obstacle != &collider) return;
    _targetMids.push_back(target.GetMid());
    HitReports::SendHit(*_room, target);
}

bool MultiPlayPipoActionBehaviour::IsWithinReach(Vector3 way) const {
    const MultiPlayConstSettings& settings = *_multiPlayConstSettings;
    const Vector3 flat{way.x, 0, way.z}, forward = ProjectOnPlane(GetTransform().Forward(), Vector3::Up).Normalized();
    if (std::abs(way.y) > settings.HitHeight / 2 || flat.Length() > settings.HitRadius) return false;
    // Compares cosines: at a HitAngle of 90 the limit is about 0.71, so a target 30 degrees aside
    // (0.87) is hit and one at 60 degrees (0.5) is not.
    return Dot(forward, flat.Normalized()) >= std::cos(settings.HitAngle / 2 * DegreesToRadians);
}

void MultiPlayPipoActionBehaviour::Describe(ComponentRecord<MultiPlayPipoActionBehaviour>& record) {
    using Self = MultiPlayPipoActionBehaviour;
    record.Injects<&Self::_room, &Self::_multiPlayConstSettings, &Self::_playMapSettings,
                   &Self::_pipoControlModeEventBus>();
}

}
