#pragma once

#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Objects/EventList.h"
#include "Features/PipoControl/Things/VillageInteraction.h"
#include "Features/VillageLife/Fwd.h"

namespace Nimb::Game {

// The player can use nothing while its object is active.
class VillageInteractionDisableBehaviour : public Component {
public:
    void OnEnable() override;
    void OnDisable() override;
    static void Describe(ComponentRecord<VillageInteractionDisableBehaviour>& record);

private:
    VillageInteractionObjectManager* _manager = nullptr;
};

// Nothing near the player stands out while its object is active.
class VillageInteractionHideBehaviour : public Component {
public:
    void OnEnable() override;
    void OnDisable() override;
    static void Describe(ComponentRecord<VillageInteractionHideBehaviour>& record);

private:
    VillageInteractionObjectManager* _manager = nullptr;
    // A walk that ends meanwhile takes it along.
    Handle<VillageInteractionObjectManager> _hidden;
};

// Makes anything usable. Its template says what happens then.
class VillageInteractionTriggerBehaviour : public Component,
                                           public IVillageInteractableObject,
                                           public IVillageInteractionObjectStateChangeListener {
public:
    void OnInteraction(PipoCharacterController& pipo) override;
    bool IsEnableInteraction() const override { return true; }
    void HandleApproach() override { _onApproach.Invoke(); }
    void HandleLeave() override { _onLeave.Invoke(); }
    void HandleBecameInteractable() override { _onBecameInteractable.Invoke(); }
    void HandleBecameNotInteractable() override { _onBecameNotInteractable.Invoke(); }

    void OnStart() override;
    void OnDestroy() override;
    static void Describe(ComponentRecord<VillageInteractionTriggerBehaviour>& record);

private:
    VillageInteractionObjectType _type = VillageInteractionObjectType::SpecialBlock;
    EventList _onInteraction, _onApproach, _onLeave, _onBecameInteractable, _onBecameNotInteractable;
    Handle<IVillageInteractionObjectManager> _manager;
};

}
