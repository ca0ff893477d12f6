/*
 * Shows a visited player's attractions in a sorted list, with details and a camera focus for the
 * chosen one. Clicks on cells, bubbles and buildings all end in SelectSegment, which either undoes
 * the choice or starts LoadDetailAsync. Only when the details have arrived does Focus move the
 * link and the selection marks, so the earlier focus lasts while a load runs. _loadCount tells the
 * latest load from those overtaken, and _focusedSegmentGuid is what cells are compared with to
 * show their mark.
 */
#include "Features/Profiles/Visits/List/UISomeoneVillageAttractionListPresenter.h"

#include <algorithm>

#include "Engine/Tasks/IfAlive.h"
#include "Features/Profiles/Visits/Attractions/UISomeoneVillageAttractionInfoPresenter.h"
#include "Features/Profiles/Visits/List/UISomeoneVillageAttractionCellPresenter.h"
#include "Framework/System/Gates/LoadingFlag.h"
#include "Model/Events/GameEventBus.h"
#include "Network/World/AttractionInfoRepo.h"
#include "World/Taps/Raycasters.h"

namespace Nimb::Game {

void UISomeoneVillageAttractionListPresenter::Construct(GameEventBus& gameEventBus) {
    // The list starts empty, as the attractions come only with LoadContents.
    _listView->Initialize(0, [this](ListView& list, int index) { return OnGetItemByIndex(list, index); });
    _subscriptions +=
        gameEventBus.OnClickBlueprintBubble.Subscribe([this](const SegmentGuid& segment) { SelectSegment(segment); });
    _subscriptions += gameEventBus.OnRespawnedSegment.Subscribe(
        [this](const std::shared_ptr<SegmentRecord>& segment) { HandleRespawn(*segment); });
    _subscriptions += _sortRule->OnRuleChanged.Subscribe([this] { HandleRuleChange(); });
    _infoPresenter->Owner().SetActive(false);
}

void UISomeoneVillageAttractionListPresenter::OnDestroy() {
    _subscriptions.Dispose();
    _segmentFocusLink.Unlink();
}

void UISomeoneVillageAttractionListPresenter::LoadContents(Attractions attractions, Mid villageOwner) {
    _unsorted = std::move(attractions);
    // Sort takes its argument by value, so it works on a copy and _unsorted keeps the order in
    // which the attractions were given.
    _attractions = _sortRule->Sort(_unsorted);
    _villageOwner = villageOwner;
    _listView->SetItemCount(static_cast<int>(_attractions.size()));
    _listView->RefreshAllShownItems();
}

// Gives end() for a segment that is not in the list. The iterator is good only until _attractions
// is assigned or reordered, so look again after each wait.
UISomeoneVillageAttractionListPresenter::Attractions::iterator UISomeoneVillageAttractionListPresenter::Find(
    SegmentGuid segment) {
    return std::ranges::find(_attractions, segment, &SomeoneVillageAttractionInfo::SegmentGuid);
}

// The player goes on looking at what he has chosen.
void UISomeoneVillageAttractionListPresenter::HandleRespawn(const SegmentRecord& segment) {
    if (Find(segment.Guid) == _attractions.end()) return;
    _listView->RefreshAllShownItems();
    // Not through SelectSegment, which would take the focused segment for a second click and
    // unselect it.
    if (_focusedSegmentGuid == segment.Guid) LoadDetailAsync(segment.Guid);
}

// The chosen one stands before all others.
void UISomeoneVillageAttractionListPresenter::HandleRuleChange() {
    _attractions = _sortRule->Sort(_unsorted);
    const auto chosen = _focusedSegmentGuid ? Find(*_focusedSegmentGuid) : _attractions.end();
    if (chosen != _attractions.end()) {
        // Moves the chosen one to the front and the others before it back by one: with C chosen,
        // A, B, C, D becomes C, A, B, D.
        std::rotate(_attractions.begin(), chosen, chosen + 1);
        _listView->MoveToItem(0);
    }
    _listView->RefreshAllShownItems();
}

ListViewItem* UISomeoneVillageAttractionListPresenter::OnGetItemByIndex(ListView& list, int index) {
    if (index < 0 || index >= std::ssize(_attractions)) return nullptr;
    const SomeoneVillageAttractionInfo& attraction = _attractions[static_cast<std::size_t>(index)];
    ListViewItem& item = list.NewListViewItem();
    auto& cell = *item.GetComponent<UISomeoneVillageAttractionCellPresenter>();
    if (item.InjectOnce(*_container)) {
        // The handler gets the guid from the cell at the time of the click, so it needs to be set
        // only once and still fits when the cell shows another attraction.
        cell.OnClick = [this](SegmentGuid segment) { SelectSegment(segment); };
    }
    // While nothing is focused the optional is empty and equals no guid, so no cell is marked.
    cell.LoadContents(attraction, attraction.SegmentGuid() == _focusedSegmentGuid);
    return &item;
}

void UISomeoneVillageAttractionListPresenter::SelectSegment(SegmentGuid segment) {
    // Choosing the focused attraction again lets go of it.
    if (_focusedSegmentGuid == segment) return HandleClickUnselect();
    LoadDetailAsync(segment);
}

Task<> UISomeoneVillageAttractionListPresenter::LoadDetailAsync(SegmentGuid segment) {
    // Each load remembers its own number. If A starts as load 1 and B as load 2 before A is
    // answered, A finds 1 against 2 and ends without touching the panel or the focus.
    const int load = ++_loadCount;
    _infoPresenter->Owner().SetActive(false);
    if (Find(segment) == _attractions.end()) co_return;
    const Framework::LoadingFlagScope loading(*_loadingFlag);
    const auto info = co_await IfAlive(*this, _attractionInfos->GetAsync(segment));
    // The list may have another order by now.
    const auto attraction = Find(segment);
    if (load != _loadCount || !info || attraction == _attractions.end()) co_return;
    attraction->AttractionInfoRecord = info;
    _infoPresenter->Owner().SetActive(true);
    _infoPresenter->LoadContents(*attraction, _villageOwner);
    Focus(*attraction->SegmentRecord);
}

void UISomeoneVillageAttractionListPresenter::Focus(const SegmentRecord& segment) {
    // The old link has to go before its only holder is overwritten. This also clears the focused
    // guid, which is therefore set again below.
    UnlinkFocusSegment();
    _segmentFocusLink = _segmentFocusService->FocusSegment(segment, _focusArea->GetTransform(),
                                                           SegmentFocusFlag::Camera | SegmentFocusFlag::Environment);
    _segmentFocusLink.Link();
    _focusedSegmentGuid = segment.Guid;
    ShowSelection();
}

void UISomeoneVillageAttractionListPresenter::UnlinkFocusSegment() {
    _segmentFocusLink.Unlink();
    _focusedSegmentGuid.reset();
    ShowSelection();
}

void UISomeoneVillageAttractionListPresenter::ShowSelection() {
    for (int i = 0; i < std::ssize(_attractions); ++i) {
        const ListViewItem* item = _listView->FindShownItem(i);
        // Attractions that are scrolled out of sight have no item. They get their mark in
        // OnGetItemByIndex when they come into view.
        if (!item) continue;
        item->GetComponent<UISomeoneVillageAttractionCellPresenter>()->SetSelected(
            _attractions[static_cast<std::size_t>(i)].SegmentGuid() == _focusedSegmentGuid);
    }
}

void UISomeoneVillageAttractionListPresenter::HandleClickUnselect() {
    // Makes a load that is still running out of date, or its answer would open the details again
    // after the player has closed them.
    ++_loadCount;
    UnlinkFocusSegment();
    _infoPresenter->Owner().SetActive(false);
}

bool UISomeoneVillageAttractionListPresenter::HandleTap(const RaycastHit& hit) {
    const SegmentGuid segment = RaycastResolver::ResolveSegmentGuid(hit);
    if (Find(segment) != _attractions.end()) SelectSegment(segment);
    return true;
}

void UISomeoneVillageAttractionListPresenter::Describe(
    ComponentRecord<UISomeoneVillageAttractionListPresenter>& record) {
    using Self = UISomeoneVillageAttractionListPresenter;
    record.Fields<&Self::_listView, &Self::_sortRule, &Self::_infoPresenter, &Self::_focusArea>();
    record.Operations<&Self::HandleClickUnselect>();
    record.Injects<&Self::_segmentFocusService, &Self::_attractionInfos, &Self::_loadingFlag, &Self::_container>();
    record.Construct(&Self::Construct);
}

namespace {
const RegisterComponent<UISomeoneVillageAttractionListPresenter> registeredUISomeoneVillageAttractionListPresenter;
}

}
