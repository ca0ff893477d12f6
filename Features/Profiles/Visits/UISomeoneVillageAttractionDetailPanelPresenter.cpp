/*
 * Fills the detail panel of an attraction in someone else's village and lets the player go on from
 * there to another segment. The building is shown first, then the nested info presenter gets both
 * records and the owner's id. Going on leads back through the opener, which also supplies the
 * navigator.
 */
#include "Features/Profiles/Visits/UISomeoneVillageAttractionDetailPanelPresenter.h"

#include "Engine/Tasks/Await.h"
#include "Features/Profiles/Visits/Attractions/UISomeoneVillageAttractionInfoPresenter.h"
#include "Features/Profiles/Visits/SomeoneVillageAttractionPanelOpener.h"
#include "Game/Rules/Navigation/SegmentNavigator.h"
#include "Model/Records/Village/SomeoneVillageVisitInfoProvider.h"

namespace Nimb::Game {

void UISomeoneVillageAttractionDetailPanelPresenter::LoadContents(
    std::shared_ptr<SegmentRecord> segmentRecord, std::shared_ptr<AttractionInfoRecord> attractionInfoRecord) {
    // Has to come before the move below, which leaves segmentRecord empty.
    ShowBuilding(segmentRecord);
    const auto& owner = _visit->User();
    // Without a user in the visit, a default Mid is passed as the owner's id.
    _attractionInfo->LoadContents({std::move(segmentRecord), std::move(attractionInfoRecord)},
                                  owner ? owner->Mid() : Mid());
}

SegmentNavigator& UISomeoneVillageAttractionDetailPanelPresenter::Navigator() const { return _opener->Navigator(); }

void UISomeoneVillageAttractionDetailPanelPresenter::GoTo(std::shared_ptr<SegmentRecord> segmentRecord) {
    // The lambda can serve only one call, as the first one moves the record out.
    _flow.Run([&] { return WaitForEnd(_opener->OpenAsync(std::move(segmentRecord))); });
}

void UISomeoneVillageAttractionDetailPanelPresenter::Describe(
    ComponentRecord<UISomeoneVillageAttractionDetailPanelPresenter>& record) {
    using Self = UISomeoneVillageAttractionDetailPanelPresenter;
    record.Extends<UIBuildingDetailPanel>();
    record.Fields<&Self::_attractionInfo>();
    record.Injects<&Self::_opener, &Self::_visit>();
}

namespace {
const RegisterComponent<UISomeoneVillageAttractionDetailPanelPresenter>
    registeredUISomeoneVillageAttractionDetailPanelPresenter;
}

}
