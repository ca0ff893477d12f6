/*
 * Fills the amounts on the panel that leads to the catalogs, and opens the catalog of the chosen
 * type. The amounts are counted anew each time the component is enabled, not while it stays open.
 * A button leads through its own operation to Open, where the feature lock decides between an
 * alert and the catalog.
 */
#include "Features/BuildingCatalog/UIBuildingCatalogBridgePanelPresenter.h"

#include <algorithm>

#include "Data/Tables/Buildings/BuildingUnlockFlagTable.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Framework/Screens/Notices/Alert.h"
#include "Framework/System/IFeatureLock.h"
#include "Framework/Widgets/Elements/UIElementEnoughText.h"
#include "Game/Openers/Buildings.h"
#include "Game/Rules/Construction/BuildingUnlockConditionChecker.h"
#include "Game/Rules/Texts/FeatureLockExplainer.h"
#include "Model/Records/Blueprints/BlueprintItemRecordSet.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UIBuildingCatalogBridgePanelPresenter> registeredUIBuildingCatalogBridgePanelPresenter;
}

void UIBuildingCatalogBridgePanelPresenter::OnEnable() {
    // Blueprints are shown as a plain number, without a total. Attractions have no count of
    // unlocked buildings here.
    _blueprintCount->LoadContents(_blueprintItemRecordSet->Count());
    ShowCount(*_residenceCount, BuildingType::Residence);
    ShowCount(*_shopCount, BuildingType::Shop);
    ShowCount(*_specialCount, BuildingType::Special);
}

void UIBuildingCatalogBridgePanelPresenter::ShowCount(Framework::UIElementAmount& amount, BuildingType type) const {
    const std::vector<BuildingKey>& buildings = (*_buildingUnlockFlagTable)[type];
    const auto unlocked = std::ranges::count_if(buildings, [this](const BuildingKey& building) {
        // Every state that is not locked counts as unlocked.
        return !_buildingUnlockConditionChecker->Summarize(building).IsLocked();
    });
    // With eight buildings of a type and three of them not locked, the element gets 3 and 8. A
    // type without buildings gives 0 and 0.
    amount.LoadContentsForNeedAmount(static_cast<int>(unlocked), static_cast<int>(buildings.size()));
}

void UIBuildingCatalogBridgePanelPresenter::Open(BuildingType type) const {
    // The return ends the method after the alert, so a locked catalog is never opened from here.
    if (_featureLock->IsLocked(FeatureOf(type))) return _alert->Pop(_lockExplainer->Explain(FeatureOf(type)));
    _buildingCatalogOpener->OpenAsync(type);
}

// Operations without an argument, one for each type, so that Describe can list them by name.
void UIBuildingCatalogBridgePanelPresenter::OpenBuildingCatalogByAttraction() { Open(BuildingType::Attraction); }
void UIBuildingCatalogBridgePanelPresenter::OpenBuildingCatalogByResidence() { Open(BuildingType::Residence); }
void UIBuildingCatalogBridgePanelPresenter::OpenBuildingCatalogByShop() { Open(BuildingType::Shop); }
void UIBuildingCatalogBridgePanelPresenter::OpenBuildingCatalogBySpecial() { Open(BuildingType::Special); }

void UIBuildingCatalogBridgePanelPresenter::Describe(ComponentRecord<UIBuildingCatalogBridgePanelPresenter>& record) {
    using Self = UIBuildingCatalogBridgePanelPresenter;
    record.Fields<&Self::_blueprintCount, &Self::_residenceCount, &Self::_shopCount, &Self::_specialCount>();
    record.Operations<&Self::OpenBuildingCatalogByAttraction, &Self::OpenBuildingCatalogByResidence,
                      &Self::OpenBuildingCatalogByShop, &Self::OpenBuildingCatalogBySpecial>();
    record.Injects<&Self::_blueprintItemRecordSet, &Self::_buildingCatalogOpener, &Self::_buildingUnlockFlagTable,
                   &Self::_buildingUnlockConditionChecker, &Self::_featureLock, &Self::_lockExplainer, &Self::_alert>();
}

}
