#include "Features/BuildingCatalog/UIBuildingCatalogBridgePanelPresenter.h"

#include <algorithm>

#include "Data/Tables/Buildings/BuildingUnlockFlagTable.h"
#include "Data/Texts/Keys/CommonTextKeys.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Framework/Screens/Notices/Alert.h"
#include "Framework/System/IFeatureLock.h"
#include "Framework/Widgets/Elements/UIElementEnoughText.h"
#include "Game/Openers/Buildings.h"
#include "Game/Rules/Construction/BuildingUnlockConditionChecker.h"
#include "Model/Records/Blueprints/BlueprintItemRecordSet.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UIBuildingCatalogBridgePanelPresenter> registeredUIBuildingCatalogBridgePanelPresenter;
}

void UIBuildingCatalogBridgePanelPresenter::OnEnable() {
    _blueprintCount->LoadContents(_blueprintItemRecordSet->Count());
    ShowCount(*_residenceCount, BuildingType::Residence);
    ShowCount(*_shopCount, BuildingType::Shop);
    ShowCount(*_specialCount, BuildingType::Special);
}

void UIBuildingCatalogBridgePanelPresenter::ShowCount(Framework::UIElementAmount& amount, BuildingType type) const {
    const std::vector<BuildingKey>& buildings = (*_buildingUnlockFlagTable)[type];
    const auto unlocked = std::ranges::count_if(buildings, [this](const BuildingKey& building) {
        return !_buildingUnlockConditionChecker->Summarize(building).LockReason;
    });
    amount.LoadContentsForNeedAmount(static_cast<int>(unlocked), static_cast<int>(buildings.size()));
}

void UIBuildingCatalogBridgePanelPresenter::Open(BuildingType type, FeatureType feature) const {
    if (_featureLock->IsLocked(feature)) return _alert->Pop(TutorialTextKeys::AlertFeatureLocked);
    _buildingCatalogOpener->OpenAsync(type);
}

void UIBuildingCatalogBridgePanelPresenter::OpenBuildingCatalogByAttraction() {
    Open(BuildingType::Attraction, FeatureType::BuildAttraction);
}
void UIBuildingCatalogBridgePanelPresenter::OpenBuildingCatalogByResidence() {
    Open(BuildingType::Residence, FeatureType::BuildResidence);
}
void UIBuildingCatalogBridgePanelPresenter::OpenBuildingCatalogByShop() {
    Open(BuildingType::Shop, FeatureType::BuildShop);
}
void UIBuildingCatalogBridgePanelPresenter::OpenBuildingCatalogBySpecial() {
    Open(BuildingType::Special, FeatureType::BuildSpecial);
}

void UIBuildingCatalogBridgePanelPresenter::Describe(ComponentRecord<UIBuildingCatalogBridgePanelPresenter>& record) {
    using Self = UIBuildingCatalogBridgePanelPresenter;
    record.Field<&Self::_blueprintCount>();
    record.Field<&Self::_residenceCount>();
    record.Field<&Self::_shopCount>();
    record.Field<&Self::_specialCount>();
    record.Operation("OpenBuildingCatalogByAttraction", &Self::OpenBuildingCatalogByAttraction);
    record.Operation("OpenBuildingCatalogByResidence", &Self::OpenBuildingCatalogByResidence);
    record.Operation("OpenBuildingCatalogByShop", &Self::OpenBuildingCatalogByShop);
    record.Operation("OpenBuildingCatalogBySpecial", &Self::OpenBuildingCatalogBySpecial);
    record.Inject(&Self::_blueprintItemRecordSet);
    record.Inject(&Self::_buildingCatalogOpener);
    record.Inject(&Self::_buildingUnlockFlagTable);
    record.Inject(&Self::_buildingUnlockConditionChecker);
    record.Inject(&Self::_featureLock);
    record.Inject(&Self::_alert);
}

}
