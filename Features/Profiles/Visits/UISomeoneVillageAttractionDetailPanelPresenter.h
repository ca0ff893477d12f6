/*
 * Declares a panel with two roles: a building detail panel by its base class, and an attraction
 * panel by the interface through which it is loaded and tells its type.
 */
#pragma once

#include "Engine/Tasks/OneFlow.h"
#include "Features/BuildingDetail/Attractions/IAttractionPanel.h"
#include "Features/BuildingDetail/UIBuildingDetailPanel.h"
#include "Features/Profiles/Fwd.h"

namespace Nimb::Model {
struct ISomeoneVillageVisitInfoProvider;
}

namespace Nimb::Game {

class SomeoneVillageAttractionPanelOpener;
class UISomeoneVillageAttractionInfoPresenter;

// All about another player's attraction.
class UISomeoneVillageAttractionDetailPanelPresenter : public UIBuildingDetailPanel, public IAttractionPanel {
public:
    AttractionPanelType Type() const override { return AttractionPanelType::Detail; }
    void LoadContents(std::shared_ptr<SegmentRecord> segmentRecord,
                      std::shared_ptr<AttractionInfoRecord> attractionInfoRecord) override;
    static void Describe(ComponentRecord<UISomeoneVillageAttractionDetailPanelPresenter>& record);

private:
    SegmentNavigator& Navigator() const override;
    void GoTo(std::shared_ptr<SegmentRecord> segmentRecord) override;

    Handle<UISomeoneVillageAttractionInfoPresenter> _attractionInfo;
    // Both pointers come by injection. LoadContents reads the owner from the visit, while
    // Navigator and GoTo rely on the opener, so none of them may run earlier.
    SomeoneVillageAttractionPanelOpener* _opener = nullptr;
    const Model::ISomeoneVillageVisitInfoProvider* _visit = nullptr;
    OneFlow _flow;
};

}
