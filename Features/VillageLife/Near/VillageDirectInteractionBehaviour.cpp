/*
 * Turns a tap on the screen into an interaction, if it lands on the object that can be used at the
 * moment. The subscription made in OnEnable brings each tap to HandleTap, which asks the manager
 * for that object, casts a ray from the world camera through the tap and passes the object to the
 * interactor when the ray meets it first.
 */
#include "Features/VillageLife/Near/VillageDirectInteractionBehaviour.h"

#include "Engine/Physics/CharacterMotor.h"
#include "Engine/Physics/Physics.h"
#include "Engine/Rendering/Camera.h"
#include "Features/PipoControl/Mode/PipoCharacterProvider.h"
#include "Features/PipoControl/Triggers/PipoInteractor.h"
#include "Features/VillageLife/Near/VillageInteractionObjectManager.h"
#include "Framework/Sound/SoundEventNames.h"
#include "Framework/Sound/SoundPlayer.h"
#include "World/Taps/GestureProvider.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<VillageDirectInteractionBehaviour> registeredVillageDirectInteractionBehaviour;
}

void VillageDirectInteractionBehaviour::OnEnable() {
    _taps = _gestures->TapGesture->Tapped.Subscribe([this](Vector2 position) { HandleTap(position); });
}

void VillageDirectInteractionBehaviour::HandleTap(Vector2 screenPosition) const {
    // Comes before the checks, so a tap that hits nothing usable is heard too.
    _soundPlayer->PlayOneShot(SoundEventNames::TapEnableButton);
    SceneObject* object = _manager->GetInteractableObject();
    if (!object) return;
    const Ray ray = _worldCamera->ScreenPointToRay({screenPosition.x, screenPosition.y, 0});
    // The walls around the land stop nobody's eyes, and the player himself always stands in the middle.
    const QueryFilter visible{.Layers = RaycastLayers & ~LayerMask(DisguiseColliderLayer),
                              .Except = _player->GetComponent<CharacterMotor>()};
    const auto hit = Physics::Raycast(ray, _worldCamera->FarClipPlane, visible);
    // Only the first hit counts, so anything else in front of the object blocks the tap. Colliders
    // may sit on its parts, hence the test by parent.
    if (hit && hit->Collider->GetTransform().IsChildOf(object->GetTransform())) _interactor->Interact(*object);
}

void VillageDirectInteractionBehaviour::Describe(ComponentRecord<VillageDirectInteractionBehaviour>& record) {
    using Self = VillageDirectInteractionBehaviour;
    record.Injects<&Self::_gestures, &Self::_worldCamera, &Self::_manager, &Self::_player, &Self::_interactor,
                   &Self::_soundPlayer>();
}

}
