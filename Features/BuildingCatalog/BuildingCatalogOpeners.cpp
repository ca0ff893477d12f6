/*
 * Opens the catalog panel and the bridge panel, and offers the catalog as a way to acquire a
 * building. An opener pushes its panel and returns the panel's object once it is there. The
 * guide's provider checks that the building is on offer and then goes through the catalog opener.
 */
#include "Features/BuildingCatalog/BuildingCatalogOpeners.h"

#include <algorithm>

#include "Data/Tables/Buildings/BuildingUnlockFlagTable.h"
#include "Data/Texts/Keys/CommonTextKeys.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/BuildingCatalog/UIBuildingCatalogPanelPresenter.h"
#include "Framework/Screens/Panels/PanelOpener.h"
#include "Framework/Screens/Popups/PopupStack.h"
#include "Game/Rules/Blueprints/BlueprintItemRecordRepo.h"
#include "Network/World/StructureModelRecordRepo.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<OpenBuildingCatalogBridgeActionBehaviour> registeredOpenBuildingCatalogBridgeActionBehaviour;
}

Task<SceneObject*> BuildingCatalogOpener::OpenAsync(BuildingKey firstSelectBuildingKey) {
    return OpenAsync(BuildingKeyUtils::GetBuildingType(firstSelectBuildingKey), firstSelectBuildingKey);
}

Task<SceneObject*> BuildingCatalogOpener::OpenAsync(BuildingType catalogType,
                                                    std::optional<BuildingKey> firstSelectBuildingKey) {
    auto* panel = co_await _panelOpener.PushAsync<UIBuildingCatalogPanelPresenter>("UIBuildingCatalogPanel");
    // The panel exists only after the push has finished, so its contents are chosen here and not
    // before.
    panel->LoadContents(catalogType, firstSelectBuildingKey);
    co_return &panel->Owner();
}

Task<SceneObject*> BuildingCatalogBridgePanelOpener::OpenAsync() {
    // So that the attractions can be shown at once.
    co_await Framework::LoadingFlagUtils::WithLoading(
        _structures.GetBlueprintAsync(_blueprints.GetRequestBlueprintGuids(BlueprintItemSortType::Deselect, 0)),
        _loadingFlag);
    co_return co_await _panelOpener.PushAsync("UIBuildingCatalogBridgePanel");
}

void OpenBuildingCatalogBridgeActionBehaviour::Describe(
    ComponentRecord<OpenBuildingCatalogBridgeActionBehaviour>& record) {
    record.Extends<ActionBehaviour>();
    record.Injects<&OpenBuildingCatalogBridgeActionBehaviour::_buildingCatalogBridgePanelOpener>();
}

TextKey AcquisitionGuideActionProvider_Building::ActionButtonTextKey() const {
    return AcquisitionGuideTextKeys::ActionButtonText_Building;
}

std::optional<IAcquisitionGuideActionProvider::Action> AcquisitionGuideActionProvider_Building::TryGetAction(
    const AcquisitionGuideEntry& entry) {
    // No action is offered for an entry without a value or for a building that is not among those
    // listed for its type.
    if (entry.Value.empty()) return {};
    const BuildingKey building(entry.Value);
    const auto& onOffer = _unlocks[BuildingKeyUtils::GetBuildingType(building)];
    if (std::ranges::find(onOffer, building) == onOffer.end()) return {};
    // The key is copied, but the action also keeps a pointer to this provider, which must still
    // exist when it is called.
    return [this, building] { return OpenAsync(building); };
}

Task<> AcquisitionGuideActionProvider_Building::OpenAsync(BuildingKey building) {
    // Popups are closed only when the catalog is open. If opening it throws, they stay.
    co_await _catalogs.OpenAsync(building);
    _popups.CloseAll();
}

}
