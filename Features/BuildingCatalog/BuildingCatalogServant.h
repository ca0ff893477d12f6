/*
 * Declares the servant that carries out the choices made in a catalog: placing a building, placing
 * one for a creator challenge, deleting a blueprint. Both ways of placing run through the one
 * _start flow and differ just in the StartMode they pass on.
 */
#pragma once

#include "Engine/Injection/Argument.h"
#include "Engine/Injection/TypeKey.h"
#include "Engine/Tasks/OneFlow.h"
#include "Features/BuildingCatalog/Fwd.h"
#include "Game/Openers/VillageEdit.h"

namespace Nimb::Game {

// Does what the player has decided in a catalog.
class BuildingCatalogServant : public Object, public IBuildingCatalogServant {
public:
    using Interfaces = Types<IBuildingCatalogServant>;

    struct Services {
        // Unwrapped when a mode is started, not on construction.
        Later<IPlaceNewBuildingModeStarter> PlaceNewBuildingModeStarter;
        Network::IInventoryApi& InventoryApi;
        Model::Transactor& Transactor;
        Framework::InputIgnoreFlag& InputIgnoreFlag;
        Game::GlobalUIActiveStackCollection& GlobalUIActiveStackCollection;
        // The member has the name of its type, so the type must be qualified.
        Game::GameModeManager& GameModeManager;
        Game::CommonPopupOpener& CommonPopupOpener;
        Game::ImmediatelyVillageVisitService& ImmediatelyVillageVisitService;
        IVillageRoamingStartService& VillageRoamingStartService;
    };

    // Keeps a reference to the whole struct, which must outlive the servant.
    explicit BuildingCatalogServant(const Services& services) : _services(services) {}

    void StartPlaceNewBuildingAsync(BuildingKey buildingKey,
                                    std::shared_ptr<BlueprintItemRecord> blueprintItemRecord) override;
    Task<> StartPlaceCreatorChallengeAsync(BuildingKey buildingKey) override;
    Task<> DeleteBlueprintItem(BlueprintItemGuid blueprintItemGuid) override;

private:
    using StartMode = std::function<Task<>(IPlaceNewBuildingModeStarter& starter)>;

    Task<> StartAsync(StartMode startMode);
    // In the player's own village, whose mode ends at once.
    Task<> Internal_StartPlaceNewBuildingAsync(StartMode startMode);
    Task<bool> AskGoHomeAsync() const;

    const Services& _services;
    OneFlow _start;
};

}
