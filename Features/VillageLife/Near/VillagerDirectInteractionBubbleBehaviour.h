#pragma once

#include <unordered_map>

#include "Base/Scenes/SceneObjectPool.h"
#include "Engine/Core/Event.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/PipoControl/Things/VillageInteraction.h"
#include "Features/VillageLife/Fwd.h"

namespace Nimb::Game {

class InteractionObjectBubbleCatalog : public Asset {
public:
    Handle<SceneObject> DefaultBubble, BangBubble, ChatBubble;

    static void Describe(Record<InteractionObjectBubbleCatalog>& record);
};

// Keeps the bubbles of one walk.
class VillageDirectInteractionBubblePoolManager : public Object {
public:
    explicit VillageDirectInteractionBubblePoolManager(Container& container) : _container(container) {}
    const SceneObjectPool<SceneObject>& FindPool(const SceneObject& original);

private:
    Container& _container;
    std::unordered_map<const SceneObject*, SceneObjectPool<SceneObject>> _pools;
};

// Floats over somebody while the player sees him near. Whoever adds it to an object has it injected by the mode.
class VillagerDirectInteractionBubbleBehaviour : public Component, public IVillageInteractionObjectStateChangeListener {
public:
    // Taps on the bubble count while the player means that object.
    void SetInteractableObj(SceneObject& object) { _interactableObject = object; }
    // The usual one for null.
    void CreateBubble(const SceneObject* original);
    void ReleaseBubble();

    void HandleApproach() override { CreateBubble(nullptr); }
    void HandleLeave() override { ReleaseBubble(); }
    void HandleBecameInteractable() override { SetInteractable(true); }
    void HandleBecameNotInteractable() override { SetInteractable(false); }

    void OnEnable() override;
    void OnLateUpdate() override;
    void OnDisable() override;
    void OnDestroy() override { ReleaseBubble(); }
    static void Describe(ComponentRecord<VillagerDirectInteractionBubbleBehaviour>& record);

private:
    Vector3 BubblePosition() const;
    void PlaceBubble() const;
    void SetInteractable(bool isInteractable) const;
    void HandleClick();

    const InteractionObjectBubbleCatalog* _catalog = nullptr;
    Named<SceneObject, "ControlModePipoObjectRoot"> _bubbleRoot;
    const VillageInteractionObjectManager* _manager = nullptr;
    PipoInteractor* _interactor = nullptr;
    VillageDirectInteractionBubblePoolManager* _pools = nullptr;
    const CameraArm* _cameraArm = nullptr;
    Handle<SceneObject> _interactableObject;
    Handle<UIVillageInteractionPinBubble> _bubble;
    // May go before those whom the player sees.
    Handle<VillageDirectInteractionBubblePoolManager> _lender;
    Handle<const SceneObject> _original;
    Subscription _clicks;
};

}
