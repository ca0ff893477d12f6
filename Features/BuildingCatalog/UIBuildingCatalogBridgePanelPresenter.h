/*
 * Declares the panel component that shows what is unlocked and opens a catalog by type. OnEnable
 * reads the injected services, so they have to be set before the component is enabled.
 */
#pragma once

#include "Base/Types/FeatureType.h"
#include "Engine/Objects/Component.h"
#include "Features/BuildingCatalog/Fwd.h"

namespace Nimb::Game {

// Offers the four catalogs, with what the player has in each.
class UIBuildingCatalogBridgePanelPresenter : public Component {
public:
    void OpenBuildingCatalogByAttraction();
    void OpenBuildingCatalogByResidence();
    void OpenBuildingCatalogByShop();
    void OpenBuildingCatalogBySpecial();

    void OnEnable() override;
    static void Describe(ComponentRecord<UIBuildingCatalogBridgePanelPresenter>& record);

private:
    void ShowCount(Framework::UIElementAmount& amount, BuildingType type) const;
    // All four operations pass through here, so the check of the lock stands in one place.
    void Open(BuildingType type) const;

    // The first gets a single number, the others a pair of unlocked and total.
    Handle<Framework::UIElementAmount> _blueprintCount, _residenceCount, _shopCount, _specialCount;
    // This and the pointers below are filled through Describe. The component does not own them.
    const BlueprintItemRecordSet* _blueprintItemRecordSet = nullptr;
    IBuildingCatalogOpener* _buildingCatalogOpener = nullptr;
    const BuildingUnlockFlagTable* _buildingUnlockFlagTable = nullptr;
    const IBuildingUnlockConditionChecker* _buildingUnlockConditionChecker = nullptr;
    const Framework::IFeatureLock* _featureLock = nullptr;
    const FeatureLockExplainer* _lockExplainer = nullptr;
    Framework::Alert* _alert = nullptr;
};

}
