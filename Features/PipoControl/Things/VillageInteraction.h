#pragma once

#include <vector>

#include "Features/PipoControl/Fwd.h"

// People and things that the player can talk to or use while he walks.
namespace Nimb::Game {

enum class VillageInteractionObjectType {
    NPCForTable = 0,
    CityTourBoxReward = 1,
    SpecialBlock = 2,
    CityTourPerkPipo = 3,
    CityTourStoreNpc = 4,
    SegmentPlacedPerkPipo = 5,
    VillagerPerkPipo = 6,
    VillageOwnerMypo = 7,
};

struct IVillageInteractableObject {
    virtual ~IVillageInteractableObject() = default;
    virtual void OnInteraction(PipoCharacterController& pipo) = 0;
    virtual bool IsEnableInteraction() const = 0;
};

// Stands on the character, and lets him use what he means.
struct IPipoInteraction {
    virtual ~IPipoInteraction() = default;
    // The count is that of the room's server when it asked for this, and 0 for the player's own wish.
    virtual void Interaction(SceneObject& object, int systemCallCount) = 0;
};

struct IMultiPlayVillageInteractableObject {
    virtual ~IMultiPlayVillageInteractableObject() = default;
    // Another player did it.
    virtual void OnInteractionSync(PipoCharacterController& pipo) = 0;
};

struct IVillageInteractionObjectStateChangeListener {
    virtual ~IVillageInteractionObjectStateChangeListener() = default;
    virtual void HandleApproach() = 0;
    virtual void HandleLeave() = 0;
    virtual void HandleBecameInteractable() = 0;
    virtual void HandleBecameNotInteractable() = 0;
};

// Knows all of them, and the one that the player means. It lasts as long as the mode.
class IVillageInteractionObjectManager {
public:
    IVillageInteractionObjectManager() { _active = this; }
    IVillageInteractionObjectManager(const IVillageInteractionObjectManager&) = delete;
    IVillageInteractionObjectManager& operator=(const IVillageInteractionObjectManager&) = delete;
    virtual ~IVillageInteractionObjectManager();

    // For blocks, which the world makes and no mode. Null while nobody walks. When one walk follows another, the new
    // one begins before the old one has ended.
    static IVillageInteractionObjectManager* CurrentActive() { return _active; }

    // Either of the last two may be null.
    virtual void RegisterObject(VillageInteractionObjectType type, SceneObject& object,
                                IVillageInteractableObject* interactable,
                                IVillageInteractionObjectStateChangeListener* listener) = 0;
    virtual bool IsObjectRegistered(const SceneObject& object) const = 0;
    virtual void UnregisterObject(const SceneObject& object) = 0;
    // Null when there is none.
    virtual SceneObject* GetInteractableObject() const = 0;
    virtual std::vector<SceneObject*> GetRegisteredObjects(VillageInteractionObjectType type) const = 0;

private:
    static IVillageInteractionObjectManager* _active;
};

}
