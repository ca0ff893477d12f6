/*
 * Runs the shop panel: it focuses the building, summarizes the production and hands the result to
 * the views for staff, mastery and output. Those views share one _lastSummary, which is
 * overwritten in place, so a new summary reaches them without being passed again. Staff signals
 * lead to a new summary first and then to the team's view. LoadContents begins a shop and Leave
 * ends it; Reload does both in turn, while Purge also gives up the focus.
 */
#include "Features/Production/Shops/Panel/UIShopDetailPanelPresenter.h"

#include "Data/Preferences/LastSeenValues.h"
#include "Engine/Injection/SignalBus.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/Production/Shops/IShopDetailPanelOpener.h"
#include "Features/Production/Shops/Panel/UIShopProductionDetailPresenter.h"
#include "Features/Production/Shops/Panel/UIShopTeamMasteryPresenter.h"
#include "Features/Production/Shops/ShopProductionSummarizeService.h"
#include "Features/Production/Shops/ShopStaffChanges.h"
#include "Features/Production/Shops/Staff/UIShopPipoInventoryPresenter.h"
#include "Features/Production/Shops/Staff/UIShopStaffBoardPresenter.h"
#include "Features/Production/Shops/Staff/UIShopStaffPipoListPresenter.h"
#include "Framework/System/Signals/GlobalSignals.h"
#include "Framework/Widgets/Items/UIItemSimpleTooltipOpener.h"
#include "Game/Flows/Prompts/ForceUIMovePopupOpener.h"
#include "Game/Previews/Labels/BuildingLabels.h"
#include "Game/Rules/Navigation/SegmentNavigator.h"
#include "Model/Records/Pipos/PerkPipoRecordSet.h"

namespace Nimb::Game {

void UIShopDetailPanelPresenter::OnAwake() {
    ShowStaffChange<PlacedPipoInShopSignal>(&UIShopTeamMasteryPresenter::ShowPlacement);
    ShowStaffChange<RemovedPipoFromShopSignal>(&UIShopTeamMasteryPresenter::ShowRemoval);
    ShowStaffChange<ReplacedPipoInShopSignal>(&UIShopTeamMasteryPresenter::ShowReplacement);
    // One staff list serves both the plain panel and the open inventory by changing its parent.
    // Keeping the world place stops it from jumping on the screen. The handlers below copy this
    // lambda, as the local one ends with OnAwake.
    const auto moveStaff = [this](const Handle<RectTransform>& parent) {
        _staffPipoList->GetTransform().SetParent(parent.Get(), Keep::WorldPlace);
    };
    _subscriptions += _signals->Subscribe<RequestAttachPipoStaffListToInventorySignal>(
        [=, this](const auto&) { moveStaff(_openedInventoryStaffListParent); });
    _subscriptions += _signals->Subscribe<RequestRestorePipoStaffListSignal>(
        [=, this](const auto&) { moveStaff(_normalStateStaffListParent); });
    _subscriptions += _staffBoardPresenter->OnShown.Subscribe([this](bool isShown) { _root->SetActive(!isShown); });
    _subscriptions += _pipoInventory->OnClosed.Subscribe([this] { HandleOnInventoryClosed(); });

    // An empty cell passes on whether it can be filled; a cell with a pipo opens the inventory for
    // its slot.
    _staffPipoList->Init([this](int slotIndex, bool placeable) { HandleOnClickEmptyCell(slotIndex, placeable); },
                         [this](int slotIndex, const PerkPipoRecord&) { OpenInventory(slotIndex); });
    _pipoInventory->Init(*_staffPipoList);
    _itemTooltips->PrewarmAsync();
}

template <class Signal>
void UIShopDetailPanelPresenter::ShowStaffChange(
    void (UIShopTeamMasteryPresenter::*show)(const PlaceOrRemovePipoResult& result)) {
    _subscriptions += _signals->Subscribe<Signal>([this, show](const Signal& change) {
        // The panel may have been closed during the request.
        if (!_loadedSegmentRecord) return;
        // Must come before the call to show: the team's view points at _lastSummary and would
        // otherwise read the staff from before the change.
        Summarize();
        ((*_teamMastery).*show)(change.Result);
    });
}

void UIShopDetailPanelPresenter::LoadContents(std::shared_ptr<SegmentRecord> segmentRecord) {
    // Leave has cancelled the source of the shop before, so this shop needs a new one before
    // tokens are handed out below.
    _cts = {};
    _loadedSegmentRecord = std::move(segmentRecord);
    Focus();
    _arrows->SetActive(_navigator->CanMove());
    _buildingName->LoadContents(*_loadedSegmentRecord);
    _buildingType->LoadContents(*_loadedSegmentRecord);
    Summarize();
    _teamMastery->LoadContents(_lastSummary, _cts.Token());
    // A fresh request overwrites _lastSummary without reloading the staff list, which Summarize
    // does. The reference returned is to that same object, so its contents change with the next
    // fresh request.
    const auto getSummary = [this](SummaryAge age) -> const ShopProductionSummary& {
        if (age == SummaryAge::Fresh) _lastSummary = _summaries->Summarize(_loadedSegmentRecord->Guid);
        return _lastSummary;
    };
    // Comes before LoadContents, which calls the getter at once.
    _productionDetailPresenter->Init(getSummary, _cts.Token());
    const bool hasRisenPipos = _teamMastery->HasRisenPipos();
    using enum ShopProductionContents;
    // MasteryInfo is 2 and NewDot 4, so the value is 2 or 6. Neither holds FreshSummary, which is
    // 1, so the summary made above is used again. With risen pipos the dot waits for their
    // effects.
    _productionDetailPresenter->LoadContents(hasRisenPipos ? MasteryInfo : MasteryInfo | NewDot);
    // Has to follow LoadContents, which writes the present level and points; this puts the old
    // ones back as the start of the rise.
    if (hasRisenPipos) _teamMastery->ShowRisenPipos();
}

void UIShopDetailPanelPresenter::Focus() {
    // Whoever releases the camera brings it back, so the new link comes before the old one goes.
    SegmentFocusLink camera = _focusService->FocusSegment(*_loadedSegmentRecord, *_focusArea, SegmentFocusFlag::Camera);
    camera.Link();
    _camera = std::move(camera);
    // Only one building at a time stands out of its surroundings.
    _surroundings = {};
    _surroundings = _focusService->FocusSegment(*_loadedSegmentRecord, *_focusArea, SegmentFocusFlag::Environment);
    _surroundings.Link();
}

// Needs a loaded shop, since the record is read without a check.
void UIShopDetailPanelPresenter::Summarize() {
    _lastSummary = _summaries->Summarize(_loadedSegmentRecord->Guid);
    _staffPipoList->LoadContents(_lastSummary.SegmentGuid, _lastSummary.PlacedPipos);
}

void UIShopDetailPanelPresenter::Reload(std::shared_ptr<SegmentRecord> segmentRecord) {
    // Leave keeps both focus links, so the camera stays held until Focus swaps it for the next
    // shop. Purge has no next shop and releases them itself.
    Leave();
    LoadContents(std::move(segmentRecord));
}

void UIShopDetailPanelPresenter::Purge() {
    Leave();
    _surroundings = {};
    _camera = {};
}

void UIShopDetailPanelPresenter::Leave() {
    _cts.CancelAndDispose();
    _staffBoardPresenter->HandleOnClose();
    _pipoInventory->Close();
    _productionDetailPresenter->Purge();
    // The exchange empties the record and tells whether there was one. Leaving twice in a row, for
    // example by a Purge after a Purge, thus remembers the pipos once. The summary is still that
    // of the shop just left.
    if (std::exchange(_loadedSegmentRecord, nullptr)) RememberSeenPipos();
}

void UIShopDetailPanelPresenter::RememberSeenPipos() const {
    // Two passes on purpose: with three pipos, three levels are stored and then three signals go
    // out. A listener to the first signal already finds the levels of the others up to date.
    for (const auto& placed : _lastSummary.PlacedPipos) {
        if (placed) _lastCheckedLevels->Update(placed->PerkPipoRecord->PerkKey(), placed->PerkPipoRecord->Level);
    }
    for (const auto& placed : _lastSummary.PlacedPipos) {
        if (placed) _signals->Fire(Framework::CheckedPipoLevelInShopSignal{placed->PerkPipoRecord->Guid});
    }
}

void UIShopDetailPanelPresenter::HandleOnClickStaffBoardButton() {
    // Opening the board answers the dot, so it goes out.
    _productionDetailPresenter->SetMasteryLevelNewDot(false);
    _staffBoardPresenter->Owner().SetActive(true);
    _staffBoardPresenter->LoadContents(_lastSummary.SegmentGuid, _lastSummary.BuildingKey, _lastSummary.PlacedPipos);
}

void UIShopDetailPanelPresenter::HandleClickNextBuilding() {
    // Goes through the opener, which finds the active panel and calls Reload on it.
    _opener->ReloadContentsAsync(_navigator->Next(*_loadedSegmentRecord));
}
void UIShopDetailPanelPresenter::HandleClickPrevBuilding() {
    _opener->ReloadContentsAsync(_navigator->Prev(*_loadedSegmentRecord));
}

void UIShopDetailPanelPresenter::HandleOnClickEmptyCell(int slotIndex, bool placeable) {
    // A slot that cannot be filled leads to the question about going to the gacha panel. The cast
    // drops the task and gives both branches the type void.
    placeable ? OpenInventory(slotIndex) : static_cast<void>(_ways->AskAndGoToPipoGachaPanelAsync());
}

void UIShopDetailPanelPresenter::OpenInventory(int slotIndex) {
    _pipoInventory->Owner().SetActive(true);
    _pipoInventory->LoadContents(_lastSummary.SegmentGuid, slotIndex);
}

void UIShopDetailPanelPresenter::HandleOnInventoryClosed() {
    // Without a loaded shop the summary belongs to one already left, and there are no dots to
    // refresh.
    if (_loadedSegmentRecord) _staffPipoList->RefreshNewDots(_lastSummary.SegmentGuid, _lastSummary.PlacedPipos);
}

void UIShopDetailPanelPresenter::Describe(ComponentRecord<UIShopDetailPanelPresenter>& record) {
    using Self = UIShopDetailPanelPresenter;
    record.Fields<&Self::_root, &Self::_buildingName, &Self::_buildingType, &Self::_staffPipoList, &Self::_teamMastery,
                  &Self::_productionDetailPresenter, &Self::_staffBoardPresenter, &Self::_pipoInventory,
                  &Self::_focusArea, &Self::_arrows, &Self::_normalStateStaffListParent,
                  &Self::_openedInventoryStaffListParent>();
    record.Injects<&Self::_summaries, &Self::_navigator, &Self::_opener, &Self::_focusService, &Self::_signals,
                   &Self::_itemTooltips, &Self::_ways, &Self::_lastCheckedLevels>();
    record.Operations<&Self::HandleOnClickStaffBoardButton, &Self::HandleClickNextBuilding,
                      &Self::HandleClickPrevBuilding>();
}

namespace {
const RegisterComponent<UIShopDetailPanelPresenter> registeredUIShopDetailPanelPresenter;
}

}
