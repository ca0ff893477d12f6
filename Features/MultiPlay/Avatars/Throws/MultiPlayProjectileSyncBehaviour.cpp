/*
 * Turns two room messages into objects under one common root: a fire message into a flying ball, a
 * hit message into a blast. The two are not linked: a ball ends by its own flight, and the blast
 * appears wherever the message says.
 */
#include "Features/MultiPlay/Avatars/Throws/MultiPlayProjectileSyncBehaviour.h"

#include "Engine/Objects/Templates.h"
#include "Features/MultiPlay/Avatars/Throws/MultiPlayProjectileBehaviour.h"
#include "Features/MultiPlay/Room/Manager/MultiPlayManager.h"
#include "Features/MultiPlay/Room/Messages/PlayerMessages.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<MultiPlayProjectileSyncBehaviour> registeredProjectileSync;
}

void MultiPlayProjectileSyncBehaviour::OnAwake() {
    // Holds all balls and blasts, so that OnDestroy can clear them away together.
    _projectileRoot = SceneObject::Create("Projectile Root");
    _subscriptions += _room->Subscribe<PipoFireProjectileMessage>(
        [this](const PipoFireProjectileMessage& message, const Mid& caster) { HandleFire(message, caster); });
    _subscriptions += _room->Subscribe<ProjectileHitMessage>(
        [this](const ProjectileHitMessage& message, const Mid&) { HandleHit(message); });
}

void MultiPlayProjectileSyncBehaviour::OnDestroy() {
    // Empty if OnAwake never ran, or if the root has already gone.
    if (!_projectileRoot) return;
    // No ball flies on without the room.
    _projectileRoot->SetActive(false);
    Destroy(_projectileRoot.Get());
}

void MultiPlayProjectileSyncBehaviour::HandleFire(const PipoFireProjectileMessage& message, const Mid& caster) {
    SceneObject& ball = Templates::Instantiate(*_multiPlayConstSettings->ProjectileTemplate,
                                               &_projectileRoot->GetTransform(), *_container);
    // The template knows neither place nor thrower. Init must follow at once, before the ball's
    // first fixed step, or it would fly from its default position without a caster.
    ball.GetComponent<MultiPlayProjectileBehaviour>()->Init(message.ProjectileState, caster);
}

void MultiPlayProjectileSyncBehaviour::HandleHit(const ProjectileHitMessage& message) {
    SceneObject& blast = Templates::Instantiate(*_multiPlayConstSettings->ProjectileExplosionTemplate,
                                                &_projectileRoot->GetTransform(), *_container);
    // Set in world space, as ExplosionPoint comes from the position of a ball in the world.
    blast.GetTransform().SetPosition(message.ExplosionPoint);
}

void MultiPlayProjectileSyncBehaviour::Describe(ComponentRecord<MultiPlayProjectileSyncBehaviour>& record) {
    using Self = MultiPlayProjectileSyncBehaviour;
    record.Injects<&Self::_room, &Self::_multiPlayConstSettings, &Self::_container>();
}

}
