/*
 * Flies one ball in fixed steps and sweeps a sphere along each step to find what it meets. Init
 * has to come first, as it sets the start, the velocity and the caster. On an impact each device
 * removes its ball, but only the caster's goes on to Explode, which reports the burst, the players
 * hit and the things hit. A ball that flies too far or too long goes without a burst.
 */
#include "Features/MultiPlay/Avatars/Throws/MultiPlayProjectileBehaviour.h"

#include <algorithm>
#include <array>

#include "Engine/Objects/SceneObject.h"
#include "Engine/Physics/Collider.h"
#include "Engine/Physics/Physics.h"
#include "Engine/Tasks/FrameTime.h"
#include "Features/MultiPlay/Avatars/Hits/HitReports.h"
#include "Features/MultiPlay/Room/Manager/MultiPlayManager.h"
#include "Features/MultiPlay/Room/Messages/PlayerMessages.h"
#include "Features/MultiPlay/Room/Players/MultiPlayPipoController.h"

namespace Nimb::Game {

namespace {

const RegisterComponent<MultiPlayProjectileBehaviour> registeredProjectile;

// In seconds. Whatever flies longer began where no floor is below it.
constexpr float longestFlight = 30;

// Balls fly one after another.
std::array<RaycastHit, 64> sweepHits;
// Used by FindImpact for the start of a step and again by Explode for the blast. The second query
// overwrites the first, whose result is no longer needed by then.
std::array<Collider*, 64> nearColliders;

// The part of a buffer that the last query has filled. What lies behind it is left over from
// earlier queries.
template <class Item>
std::span<Item> First(std::array<Item, 64>& items, int count) {
    return std::span(items).first(static_cast<std::size_t>(count));
}

}

void MultiPlayProjectileBehaviour::Init(const MultiPlayProjectileState& state, const Mid& casterMid) {
    _casterMid = casterMid;
    _initPos = _pos = state.FirePosition;
    // The length of FireDirection counts too: a unit vector gives _initVel.
    _vel = state.FireDirection * _initVel;
    GetTransform().SetPosition(_pos);
}

// Moves with the old velocity first and changes it afterwards. Drag is a fixed loss against the
// direction of flight, not a share of the speed. With the default fields, a level 5 m/s and a step
// of 0.02 s, the ball gets 0.1 m further, then slows to 4.99 and falls at 0.2.
void MultiPlayProjectileBehaviour::Step(float deltaTime) {
    const Vector3 direction = _vel.Normalized();
    _pos += _vel * deltaTime;
    _vel += (Vector3::Down * _gravity - direction * _drag) * deltaTime;
}

void MultiPlayProjectileBehaviour::OnFixedUpdate() {
    // The whole way of the step is swept, not just its end, or a quick ball could pass through a
    // thin wall between two steps.
    const Vector3 before = _pos;
    Step(Time::FixedStep());
    const float impact = FindImpact(before, _pos - before);
    // 0 is an impact as well, right at the start of the step. Only a negative value means a free
    // way.
    if (impact >= 0) {
        if (_casterMid == _room->OwnMid()) Explode(before + (_pos - before).Normalized() * impact);
        return Destroy(&Owner());
    }
    // Only the way over the ground counts towards _maxDistance, so a deep fall does not use it up.
    const Vector3 flat = ProjectOnPlane(_pos - _initPos, Vector3::Up);
    _flightTime += Time::FixedStep();
    if (flat.Length() > _maxDistance || _flightTime > longestFlight) return Destroy(&Owner());
    GetTransform().SetPosition(_pos);
}

// A sweep does not find what it starts in, such as a wall right before the thrower.
float MultiPlayProjectileBehaviour::FindImpact(Vector3 from, Vector3 way) const {
    const QueryFilter solid{AllLayers, Triggers::Ignored};
    const auto isOther = [this](const Collider* collider) { return !IsThrower(*collider); };
    if (std::ranges::any_of(First(nearColliders, Physics::OverlapSphere(from, _radius, nearColliders, solid)), isOther))
        return 0;
    const int count = Physics::SphereCastAll({from, way}, _radius, way.Length(), sweepHits, solid);
    // The hits are not taken to be sorted, so the smallest distance is picked: of 0.08 and 0.03 it
    // is 0.03. The thrower's own colliders are passed over, or the ball would burst on him.
    float nearest = -1;
    for (const RaycastHit& hit : First(sweepHits, count)) {
        if (isOther(hit.Collider) && (nearest < 0 || hit.Distance < nearest)) nearest = hit.Distance;
    }
    return nearest;
}

bool MultiPlayProjectileBehaviour::IsThrower(const Collider& collider) const {
    // Null for what belongs to no player, so walls and blocks count as others.
    const MultiPlayPipoController* player = HitReports::PlayerOf(collider);
    return player && player->GetMid() == _casterMid;
}

void MultiPlayProjectileBehaviour::Explode(Vector3 point) const {
    auto message = std::make_shared<ProjectileHitMessage>();
    message->ExplosionPoint = point;
    _room->SendNetworkMessage(std::move(message));
    for (const Handle<MultiPlayPipoController>& player : _room->PlayerPipos()) {
        // An entry may be an empty handle, so it is checked before it is used.
        if (player && HitReports::CanHit(*_room, *_settings, *player)) TryHitPlayer(*player, point);
    }
    const int count = Physics::OverlapSphere(point, _explosionRadius, nearColliders, {AllLayers, Triggers::Ignored});
    // The loop reads the shared buffer, so nothing called from it may query into nearColliders.
    for (const Collider* collider : First(nearColliders, count)) HitReports::TryHitThing(*_room, point, *collider);
}

void MultiPlayProjectileBehaviour::TryHitPlayer(const MultiPlayPipoController& target, Vector3 point) const {
    const Vector3 body = HitReports::BodyOf(target);
    if (Distance(body, point) > _explosionRadius) return;
    const Collider* obstacle = HitReports::FindObstacle(point, body);
    // The target's own collider is no cover. Anything else found between the burst and the body
    // shields him.
    if (!obstacle || HitReports::PlayerOf(*obstacle) == &target) HitReports::SendHit(*_room, target);
}

void MultiPlayProjectileBehaviour::Describe(ComponentRecord<MultiPlayProjectileBehaviour>& record) {
    using Self = MultiPlayProjectileBehaviour;
    record.Fields<&Self::_initVel, &Self::_gravity, &Self::_drag, &Self::_radius, &Self::_maxDistance,
                  &Self::_explosionRadius>();
    record.Injects<&Self::_room, &Self::_settings>();
}

}
