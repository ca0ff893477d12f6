#pragma once

#include "Base/Types/PipoKeys.h"
#include "Engine/Core/Event.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/Cancellation.h"
#include "Engine/Tasks/OneFlow.h"
#include "Features/PipoControl/Things/VillageInteraction.h"
#include "Features/VillageLife/Residents/RandomSituationDialoguePipoSpawner.h"

namespace Nimb::Model {
class CharacterControllerLock;
}

namespace Nimb::Game {

// Lets the player talk to one of the residents. Meanwhile the player stands still, and the resident is not seen, since
// a copy stands in his place.
class ResidentInteractionBehaviour : public Component, public IVillageInteractableObject {
public:
    void OnInteraction(PipoCharacterController& pipo) override;
    bool IsEnableInteraction() const override { return true; }

    void OnDestroy() override;
    static void Describe(ComponentRecord<ResidentInteractionBehaviour>& record);

protected:
    // The listener is told when the player comes near.
    void Register(PerkKey perkKey, IVillageInteractionObjectStateChangeListener& listener);
    virtual Vector3 GetLookTarget(const PipoCharacterController& pipo) const = 0;
    // What it gives shows him again as he was, if he is still there.
    virtual Subscription Hide() = 0;

private:
    Task<> InteractAsync(Handle<PipoCharacterController> pipo);

    VillageInteractionObjectManager* _villageInteractionObjectManager = nullptr;
    RandomSituationDialoguePipoSpawner* _randomSituationDialoguePipoSpawner = nullptr;
    Model::CharacterControllerLock* _characterControllerLock = nullptr;
    Handle<VillageInteractionObjectManager> _registeredWith;
    PerkKey _perkKey;
    // The bubble, the button and a tap on him may answer the same touch.
    OneFlow _talk;
    CancellationSource _life;
};

// One who stands in a building.
class PlacedPipoInteractionBehaviour : public ResidentInteractionBehaviour {
public:
    void Initialize(PerkKey perkKey, IVillageInteractionObjectStateChangeListener& listener) {
        Register(perkKey, listener);
    }
    static void Describe(ComponentRecord<PlacedPipoInteractionBehaviour>& record);

protected:
    Vector3 GetLookTarget(const PipoCharacterController& pipo) const override;
    Subscription Hide() override;
};

// One who walks in the streets.
class VillagerPipoInteractionBehaviour : public ResidentInteractionBehaviour {
public:
    void Initialize(World& world, Entity villager, PerkKey perkKey,
                    IVillageInteractionObjectStateChangeListener& listener);
    static void Describe(ComponentRecord<VillagerPipoInteractionBehaviour>& record);

protected:
    Vector3 GetLookTarget(const PipoCharacterController& pipo) const override;
    Subscription Hide() override;

private:
    Handle<World> _world;
    Entity _villagerGroupEntity;
};

}
