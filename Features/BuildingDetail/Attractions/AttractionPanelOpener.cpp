/*
 * Opens the panel of an attraction, either its detail or the one for filling special blocks,
 * depending on the info that is fetched first. One way in always pushes a new panel, the other
 * reuses the active one if its type still fits. Both hold the loading flag until they are done and
 * return null when there is no info.
 */
#include "Features/BuildingDetail/Attractions/AttractionPanelOpener.h"

#include "Features/BuildingDetail/Attractions/UIAttractionDetailPanelPresenter.h"
#include "Features/BuildingDetail/Filling/UIAttractionFillSpecialBlockPanelPresenter.h"
#include "Framework/Screens/Panels/PooledPanelOpener.h"
#include "Framework/System/Gates/LoadingFlag.h"
#include "Model/Records/Buildings/AttractionRecords.h"
#include "Network/World/AttractionInfoRepo.h"

namespace Nimb::Game {

namespace {

AttractionPanelType TypeFor(const AttractionInfoRecord& info) {
    return info.NeedToShowFillSpecialBlockPanel ? AttractionPanelType::FillSpecialBlock : AttractionPanelType::Detail;
}

}

// The record is taken by value, so the coroutine shares its ownership while it waits.
Task<IAttractionPanel*> AttractionPanelOpener::OpenAsync(std::shared_ptr<SegmentRecord> segmentRecord) {
    // The scope lives in the coroutine, so the flag stays up across each wait and falls on every
    // way out.
    const Framework::LoadingFlagScope loading(_loadingFlag);
    const Info info = co_await _attractionInfos.GetAsync(segmentRecord->Guid);
    co_return info ? co_await OpenPanelAsync(std::move(segmentRecord), info) : nullptr;
}

Task<IAttractionPanel*> AttractionPanelOpener::OpenPanelAsync(std::shared_ptr<SegmentRecord> segmentRecord, Info info) {
    // Contents can only be loaded into a panel that exists, so the push is awaited first.
    IAttractionPanel* panel = co_await PushAsync(TypeFor(*info));
    panel->LoadContents(std::move(segmentRecord), std::move(info));
    co_return panel;
}

Task<IAttractionPanel*> AttractionPanelOpener::PushAsync(AttractionPanelType type) {
    if (type == AttractionPanelType::Detail) {
        co_return co_await _panels.PushAsync<UIAttractionDetailPanelPresenter>("UIBuildingDetailPanel_Attraction");
    }
    co_return co_await _panels.PushAsync<UIAttractionFillSpecialBlockPanelPresenter>(
        "UIBuildingDetailPanel_AttractionAltBlock");
}

Task<IAttractionPanel*> AttractionPanelOpener::OpenPanelOrReloadContentsAsync(
    std::shared_ptr<SegmentRecord> segmentRecord) {
    const Framework::LoadingFlagScope loading(_loadingFlag);
    const Info info = co_await _attractionInfos.GetAsync(segmentRecord->Guid);
    // The player may have closed it meanwhile.
    const Handle<SceneObject> previous = _panelStack.GetActivePanel();
    // Also null when the active panel is not one of an attraction. Then nothing is opened.
    auto* panel = previous ? previous->GetComponent<IAttractionPanel>() : nullptr;
    if (!info || !panel) co_return nullptr;
    // For example, once the special blocks are filled, the info may ask for the detail, and the
    // filling panel cannot show that.
    if (panel->Type() == TypeFor(*info)) {
        panel->LoadContents(std::move(segmentRecord), info);
        co_return panel;
    }
    IAttractionPanel* next = co_await OpenPanelAsync(std::move(segmentRecord), info);
    // The old panel goes only after the new one is up. The handle is asked again because the panel
    // may have vanished during the wait.
    if (previous) _panelStack.RemoveAsync(*previous);
    co_return next;
}

}
