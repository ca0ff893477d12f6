/*
 * Lends a bubble from a pool to an object, keeps it above the head and turns a click into an
 * interaction. CreateBubble borrows, places and subscribes; ReleaseBubble undoes this and can be
 * called without a bubble. While one is held, OnLateUpdate places it anew, as it hangs under the
 * common bubble root and does not move with its object.
 */
#include "Features/VillageLife/Near/VillagerDirectInteractionBubbleBehaviour.h"

#include <algorithm>

#include "Engine/Assets/AssetKind.h"
#include "Engine/Rendering/Camera.h"
#include "Features/PipoControl/Triggers/PipoInteractor.h"
#include "Features/VillageLife/Near/VillageInteractionObjectManager.h"
#include "Game/Previews/Widgets/SmallWidgets.h"
#include "World/Camera/Arm/CameraArm.h"
#include "World/Pipos/PipoBaseSkeleton.h"

namespace Nimb::Game {

namespace {

const RegisterSettings<InteractionObjectBubbleCatalog> registeredInteractionObjectBubbleCatalog;
const RegisterComponent<VillagerDirectInteractionBubbleBehaviour> registeredVillagerDirectInteractionBubbleBehaviour;

}

void InteractionObjectBubbleCatalog::Describe(Record<InteractionObjectBubbleCatalog>& record) {
    using Self = InteractionObjectBubbleCatalog;
    record.Fields<&Self::DefaultBubble, &Self::BangBubble, &Self::ChatBubble>();
}

// Pools are keyed by the address of the original, so the same original must be passed to borrow
// and to return.
const SceneObjectPool<SceneObject>& VillageDirectInteractionBubblePoolManager::FindPool(const SceneObject& original) {
    const auto found = _pools.find(&original);
    if (found != _pools.end()) return found->second;
    return _pools.emplace(&original, SceneObjectPool<SceneObject>(_container, original)).first->second;
}

void VillagerDirectInteractionBubbleBehaviour::CreateBubble(const SceneObject* original) {
    // Must come before the original is replaced, as the old bubble goes back to the pool of the
    // old original.
    ReleaseBubble();
    _original = original ? original : _catalog->DefaultBubble.Get();
    _lender = _pools;
    SceneObject& bubble = _lender->FindPool(*_original).Borrow(&_bubbleRoot->GetTransform());
    _bubble = bubble.GetComponent<UIVillageInteractionPinBubble>();
    // Placed while still inactive, so that it does not show up where its last borrower left it.
    PlaceBubble();
    bubble.SetActive(true);
    _clicks = _bubble->OnClick.Subscribe([this] { HandleClick(); });
}

void VillagerDirectInteractionBubbleBehaviour::ReleaseBubble() {
    // A returned bubble may be lent to another, whose clicks must not arrive here.
    _clicks.Dispose();
    if (_bubble && _lender) _lender->FindPool(*_original).Return(_bubble->Owner());
    _bubble = nullptr;
}

Vector3 VillagerDirectInteractionBubbleBehaviour::BubblePosition() const {
    constexpr Vector3 above{0, 2, 0};
    const auto* skeleton = GetComponentInChildren<PipoBaseSkeleton>(Inactive::Included);
    // Without a skeleton or its hair, the object's own transform stands in. The offset is in local
    // space, so it turns and scales with the chosen transform.
    const Transform& head = skeleton && skeleton->Hair ? *skeleton->Hair : GetTransform();
    return head.TransformPoint(above);
}

void VillagerDirectInteractionBubbleBehaviour::SetInteractable(bool isInteractable) const {
    if (_bubble) _bubble->SetBoolAnimatorInteractable(isInteractable);
}

void VillagerDirectInteractionBubbleBehaviour::HandleClick() {
    SceneObject* object = _interactableObject.Get();
    // A bubble can be visible on an object that is not the interactable one; its click is ignored.
    if (object && object == _manager->GetInteractableObject()) _interactor->Interact(*object);
}

void VillagerDirectInteractionBubbleBehaviour::OnEnable() {
    // Under another parent, the bubble does not follow the active state of this object by itself.
    if (_bubble) _bubble->Owner().SetActive(true);
}

void VillagerDirectInteractionBubbleBehaviour::OnDisable() {
    if (_bubble) _bubble->Owner().SetActive(false);
}

void VillagerDirectInteractionBubbleBehaviour::OnLateUpdate() {
    if (_bubble) PlaceBubble();
}

// Needs a bubble, which the callers see to.
void VillagerDirectInteractionBubbleBehaviour::PlaceBubble() const {
    const Vector3 place = BubblePosition();
    _bubble->SetTransformPosition(place);
    // Over those who pass right before the camera, it is no larger than it would be over the player.
    const float distance = Distance(_cameraArm->ExposeCamera().GetTransform().Position(), place);
    // With the camera arm at 10, a bubble 4 away gets 0.4 of its size and so looks as large as a
    // full one at 10. From 10 on the share stays 1, and distance makes it smaller.
    const float share = std::min(distance / _cameraArm->CameraDistance(), 1.0f);
    // Starts from the scale of the original, since multiplying the bubble's own would shrink it
    // further each frame.
    _bubble->GetTransform().SetLocalScale(_original->GetTransform().LocalScale() * share);
}

void VillagerDirectInteractionBubbleBehaviour::Describe(
    ComponentRecord<VillagerDirectInteractionBubbleBehaviour>& record) {
    using Self = VillagerDirectInteractionBubbleBehaviour;
    record.Injects<&Self::_catalog, &Self::_bubbleRoot, &Self::_manager, &Self::_interactor, &Self::_pools,
                   &Self::_cameraArm>();
}

}
