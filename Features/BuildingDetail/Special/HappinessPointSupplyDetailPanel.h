/*
 * Declares the panel for buildings that supply happiness points, and the opener that brings it up
 * from the pool. Moving on to another building reuses the open panel.
 */
#pragma once

#include "Features/BuildingDetail/UIBuildingDetailPanel.h"

namespace Nimb::Game {

// Homes and special buildings make the village happier.
class HappinessPointSupplyDetailPanelOpener : public Object {
public:
    explicit HappinessPointSupplyDetailPanelOpener(Framework::PooledPanelOpener& panels) : _panels(panels) {}
    Task<> OpenAsync(std::shared_ptr<SegmentRecord> segmentRecord);

private:
    // Borrowed, so the pool must outlive this opener.
    Framework::PooledPanelOpener& _panels;
};

class UIHappinessPointSupplyDetailPanelPresenter : public UIBuildingDetailPanel {
public:
    void LoadContents(std::shared_ptr<SegmentRecord> segmentRecord);
    static void Describe(ComponentRecord<UIHappinessPointSupplyDetailPanelPresenter>& record);

private:
    SegmentNavigator& Navigator() const override;
    // Loads the other segment in place, so the amount and the choice of navigator follow it
    // without a new panel being pushed.
    void GoTo(std::shared_ptr<SegmentRecord> segmentRecord) override { LoadContents(std::move(segmentRecord)); }

    Handle<UIText> _happinessPointAmountText;
    const BuildingTable* _buildingTable = nullptr;
    ResidenceNavigator* _residences = nullptr;
    SpecialBuildingNavigator* _specialBuildings = nullptr;
};

}
