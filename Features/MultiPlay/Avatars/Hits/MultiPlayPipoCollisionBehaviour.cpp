/*
 * Keeps a list of the other players whose colliders are inside the character's trigger and turns
 * it, once a frame, into one horizontal velocity away from them. Enter and exit events fill and
 * empty the list. The late update clears out those who vanished or were moved far off, and only
 * then adds up the pushes.
 */
#include "Features/MultiPlay/Avatars/Hits/MultiPlayPipoCollisionBehaviour.h"

#include <algorithm>

#include "Engine/Objects/SceneObject.h"
#include "Engine/Physics/Collider.h"
#include "Features/MultiPlay/Avatars/Hits/MultiPlayMypoColliderBehaviour.h"
#include "Features/MultiPlay/Room/Players/MultiPlayPipoController.h"
#include "Features/PipoControl/Character/PipoCharacterController.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<MultiPlayPipoCollisionBehaviour> registeredPipoCollision;
}

void MultiPlayPipoCollisionBehaviour::OnStart() {
    _mypoColliderBehaviour->OnTriggerEnterEvent.Add(*this, &MultiPlayPipoCollisionBehaviour::HandleEnter);
    _mypoColliderBehaviour->OnTriggerExitEvent.Add(*this, &MultiPlayPipoCollisionBehaviour::HandleExit);
}

void MultiPlayPipoCollisionBehaviour::HandleEnter(Collider& other) {
    auto* player = other.GetComponent<MultiPlayPipoController>();
    const auto* pushes = other.GetComponent<MultiPlayPipoCollisionBehaviour>();
    // His own colliders can enter the trigger too, and he must not push himself.
    if (!player || player->IsLocalPlayer() || !pushes || !pushes->IsEnabled()) return;
    // A player who enters twice is listed once. A second entry would double his share of the push.
    if (std::ranges::find(_collidedObjects, player, &Handle<MultiPlayPipoController>::Get) == _collidedObjects.end()) {
        _collidedObjects.emplace_back(*player);
    }
}

void MultiPlayPipoCollisionBehaviour::HandleExit(Collider& other) {
    const auto* player = other.GetComponent<MultiPlayPipoController>();
    // Whether he is switched on is not asked here, since he may have been switched off after he
    // entered. Erasing one who is not listed does nothing.
    if (player) std::erase(_collidedObjects, player);
}

void MultiPlayPipoCollisionBehaviour::OnLateUpdate() {
    if (_collidedObjects.empty()) return;
    // This must come before the sum below, which dereferences each handle that is left.
    std::erase_if(_collidedObjects, [this](const Handle<MultiPlayPipoController>& other) {
        return !other || Distance(other->GetTransform().Position(), GetTransform().Position()) > _maxDistance;
    });
    Vector3 velocity;
    // Pushes add up as vectors. With a speed of 8, two players on opposite sides cancel out, and
    // two on the same side give 16.
    for (const auto& other : _collidedObjects) velocity += AwayFrom(*other) * _pushSpeed;
    _characterController->SetHorizontalVelocity(velocity, false);
}

// All begin on the same spot. There each has a direction of his own.
Vector3 MultiPlayPipoCollisionBehaviour::AwayFrom(const MultiPlayPipoController& other) const {
    // Height is dropped, so one who stands on another's head is pushed sideways and not up.
    const Vector3 way = ProjectOnPlane(GetTransform().Position() - other.GetTransform().Position(), Vector3::Up);
    if (way.Normalized() != Vector3::Zero) return way.Normalized();
    // The hash of his own id is the same in each frame, so the direction does not flicker. A hash
    // of 725 would give 5 degrees around the vertical axis.
    const std::size_t number = std::hash<std::string>()(GetComponent<MultiPlayPipoController>()->GetMid().Text());
    return Quaternion::Euler(0, static_cast<float>(number % 360), 0) * Vector3::Forward;
}

void MultiPlayPipoCollisionBehaviour::Describe(ComponentRecord<MultiPlayPipoCollisionBehaviour>& record) {
    using Self = MultiPlayPipoCollisionBehaviour;
    record.Fields<&Self::_characterController, &Self::_mypoColliderBehaviour, &Self::_pushSpeed, &Self::_maxDistance>();
}

}
