/*
 * Opens the panel of a building that supplies happiness points and fills it in. The opener waits
 * for a panel from the pool and then loads the segment into it; the panel reads the supply from
 * the building table and picks the navigator that suits the building.
 */
#include "Features/BuildingDetail/Special/HappinessPointSupplyDetailPanel.h"

#include "Data/Tables/Buildings/BuildingTable.h"
#include "Engine/Interface/UIText.h"
#include "Framework/Screens/Panels/PooledPanelOpener.h"
#include "Game/Rules/Navigation/SegmentNavigator.h"

namespace Nimb::Game {

Task<> HappinessPointSupplyDetailPanelOpener::OpenAsync(std::shared_ptr<SegmentRecord> segmentRecord) {
    UIHappinessPointSupplyDetailPanelPresenter* panel =
        co_await _panels.PushAsync<UIHappinessPointSupplyDetailPanelPresenter>(
            "UIBuildingDetailPanel_HappinessPointSupply");
    // A pooled panel may have shown another building before, so it is loaded after each push.
    panel->LoadContents(std::move(segmentRecord));
}

void UIHappinessPointSupplyDetailPanelPresenter::LoadContents(std::shared_ptr<SegmentRecord> segmentRecord) {
    ShowBuilding(std::move(segmentRecord));
    // Segment() is what ShowBuilding has just set; the parameter was moved away and is empty by
    // now.
    const HappinessPoint supply = (*_buildingTable)[Segment()->BuildingKey].HappinessPointSupply;
    // The sign is put before the amount, so 30 reads as +30.
    _happinessPointAmountText->Text = "+" + supply.ToString();
}

SegmentNavigator& UIHappinessPointSupplyDetailPanelPresenter::Navigator() const {
    if (SegmentRecordUtils::IsResidence(*Segment())) return *_residences;
    return *_specialBuildings;
}

void UIHappinessPointSupplyDetailPanelPresenter::Describe(
    ComponentRecord<UIHappinessPointSupplyDetailPanelPresenter>& record) {
    using Self = UIHappinessPointSupplyDetailPanelPresenter;
    record.Extends<UIBuildingDetailPanel>();
    record.Fields<&Self::_happinessPointAmountText>();
    record.Injects<&Self::_buildingTable, &Self::_residences, &Self::_specialBuildings>();
}

namespace {
const RegisterComponent<UIHappinessPointSupplyDetailPanelPresenter>
    registeredUIHappinessPointSupplyDetailPanelPresenter;
}

}
