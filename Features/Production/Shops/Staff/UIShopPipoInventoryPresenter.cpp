/*
 * Lists the Pipos that can fill one slot of a shop and opens one or two detail panels when a cell
 * is tapped. Loading stores segment and slot, filters the servant's list and only then gives the
 * grid its count, after which the grid asks for cells by index into that same list. The details
 * send the requests themselves, and the change of staff comes back as an event that closes the
 * inventory. Disabling it ends the subscriptions and marks the listed Pipos as seen. The list of
 * the staff has to be handed over by Init before anything is loaded.
 */
#include "Features/Production/Shops/Staff/UIShopPipoInventoryPresenter.h"

#include <algorithm>
#include <charconv>

#include "Base/Interface/Texts.h"
#include "Data/Preferences/LastSeenValues.h"
#include "Data/Tables/Pipos/PerkPipoRichTable.h"
#include "Data/Texts/Keys/VillageTextKeys.h"
#include "Data/Texts/TextRepoUtils.h"
#include "Engine/Injection/SignalBus.h"
#include "Features/Production/Shops/ShopDetailPanelServant.h"
#include "Features/Production/Shops/ShopStaffChanges.h"
#include "Features/Production/Shops/Staff/UIShopPipoDetailPresenter.h"
#include "Features/Production/Shops/Staff/UIShopStaffPipoListPresenter.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Framework/Widgets/Pipos/UIPerkCategoryIcon.h"
#include "Game/Flows/Pipos/UIPipoCellPresenter.h"
#include "Model/Records/Pipos/PerkPipoRecordSet.h"
#include "Model/Records/Village/ShopProductionRecord.h"

namespace Nimb::Game {

void UIShopPipoInventoryCellPresenter::Init(std::function<void(PerkPipoRecord&)> onClickCell) {
    _pipoCell->Init(std::move(onClickCell));
}

void UIShopPipoInventoryCellPresenter::LoadContents(const ShopStaffPipo& pipo) {
    _pipoCell->LoadContents(pipo.Record, false);
    // The number of the enum value is the number of the state, so the controller's states have to
    // keep the order of ShopStaffPipoState.
    _stateFSMController->SetStateWithoutTransition(static_cast<int>(pipo.State));
}

void UIShopPipoInventoryCellPresenter::SetActiveNewDot(bool isActive) { _pipoCell->SetActiveNewDot(isActive); }

void UIShopPipoInventoryCellPresenter::Describe(ComponentRecord<UIShopPipoInventoryCellPresenter>& record) {
    using Self = UIShopPipoInventoryCellPresenter;
    record.Fields<&Self::_pipoCell, &Self::_stateFSMController>();
}

void UIShopPipoInventoryPresenter::OnAwake() {
    // The grid starts empty, as no slot is known yet. LoadContents gives it the real count.
    _gridView->Initialize(0, [this](GridView&, int index, int, int) { return OnGetItem(index); });
}

void UIShopPipoInventoryPresenter::OnEnable() {
    _subscriptions += _events->OnClickCloseButtonFromPipoDetail.Subscribe([this] { ClosePipoDetail(); });
    _subscriptions += _events->OnPipoListChanged.Subscribe([this] { Close(); });
}

// From now on none of them is new.
void UIShopPipoInventoryPresenter::OnDisable() {
    _subscriptions.Dispose();
    ClosePipoDetail();
    // The list is missing if this is disabled before Init was called.
    if (_staffPipoList) _staffPipoList->SetSelectState(std::nullopt);
    std::vector<PipoLevel> seen;
    // All listed Pipos count as seen, also those whose cells were never scrolled into view or
    // tapped.
    for (const ShopStaffPipo& pipo : _pipos) seen.emplace_back(pipo.Record->PerkKey(), pipo.Record->Level);
    _lastCheckedLevels->UpdateAll(seen);
    OnClosed();
}

void UIShopPipoInventoryPresenter::LoadContents(SegmentGuid segmentGuid, int slotIndex) {
    _staffPipoList->SetSelectState(slotIndex);
    _signals->Fire<RequestAttachPipoStaffListToInventorySignal>();
    _segmentGuid = segmentGuid;
    _targetSlotIndex = slotIndex;
    _leftPipoDetail->SetTargetSegment(segmentGuid);
    _rightPipoDetail->SetTargetSegment(segmentGuid);

    // CurrentPipo reads the segment and the slot from the fields, so both have to be set before
    // this call.
    const auto current = CurrentPipo();
    _pipos = _servant->GetMatchedCategoryPipos(segmentGuid, slotIndex);
    // Pipos that are not idle are dropped, except the one in this very slot, which stays so that
    // it can be removed. For a free slot current is null and only idle ones remain. The records
    // are compared by pointer, so the servant and the record set have to hand out the same object
    // for a Pipo.
    std::erase_if(_pipos, [&](const ShopStaffPipo& pipo) {
        return pipo.State != ShopStaffPipoState::Idle && pipo.Record != current;
    });
    _targetCategoryIcon->LoadContents(_servant->GetTargetSlots(segmentGuid).at(static_cast<std::size_t>(slotIndex)));
    SetText(_totalCountText, TextRepoUtils::Format(*_texts, ShopProductionTextKeys::PipoInventoryCountFormat,
                                                   ToStringInCommaStyle(std::ssize(_pipos))));
    // This comes last because OnGetItem reads _pipos, which must already be filtered when the grid
    // asks for cells.
    _gridView->SetItemCount(static_cast<int>(_pipos.size()));
}

std::shared_ptr<PerkPipoRecord> UIShopPipoInventoryPresenter::CurrentPipo() const {
    const auto slots = _production->GetSlotEntries(_segmentGuid);
    const auto& slot = slots.at(static_cast<std::size_t>(_targetSlotIndex));
    return slot ? _pipoRecords->TryGet(slot->PerkPipoGuid) : nullptr;
}

ListViewItem* UIShopPipoInventoryPresenter::OnGetItem(int index) {
    ListViewItem& item = _gridView->NewListViewItem();
    auto& cell = *item.GetComponent<UIShopPipoInventoryCellPresenter>();
    // Cells are reused while scrolling. The callback is set only when the item is injected for the
    // first time, while the contents below are loaded each time.
    if (item.InjectOnce(*_container)) cell.Init([this](const PerkPipoRecord& pipo) { HandleOnClickCell(pipo); });
    const ShopStaffPipo& pipo = _pipos.at(static_cast<std::size_t>(index));
    cell.LoadContents(pipo);
    // The dot depends on the perk key alone, as the level is not passed on.
    cell.SetActiveNewDot(!_lastCheckedLevels->Exist(pipo.Record->PerkKey()));
    return &item;
}

void UIShopPipoInventoryPresenter::HandleOnClickCell(const PerkPipoRecord& selected) {
    // Both panels are hidden first, because ShowDetails may fill only one of them and the other
    // would still show the Pipo tapped before.
    ClosePipoDetail();
    _pipoDetailPopupRoot->SetActive(true);
    // The cell hands over a plain reference, but the panels keep a shared pointer, and ShowDetails
    // compares pointers, so the record is fetched again by its id.
    ShowDetails(_pipoRecords->TryGet(selected.Guid), CurrentPipo());
    // This has to come before the refresh below, which asks the registry again and so takes the
    // dot off the cell.
    _lastCheckedLevels->Update(selected.PerkKey(), selected.Level);
    const auto isSelected = [&](const ShopStaffPipo& pipo) { return pipo.Record->Guid == selected.Guid; };
    _gridView->RefreshItem(static_cast<int>(std::ranges::find_if(_pipos, isSelected) - _pipos.begin()));
}

// Tapping the one who works in the slot fills only the left panel, with the button for removal.
// Tapping another fills the right panel for placement, and beside a worker the left one appears
// without a button. With 30 points against the worker's 20 the delta is 10; for a free slot there
// is none.
void UIShopPipoInventoryPresenter::ShowDetails(const std::shared_ptr<PerkPipoRecord>& selected,
                                               const std::shared_ptr<PerkPipoRecord>& current) {
    using enum UIShopPipoDetailPresenter::ButtonState;
    if (current) _leftPipoDetail->LoadContents(current, _targetSlotIndex, selected == current ? Removal : None);
    if (selected == current) return;
    const auto delta = current ? std::optional(GetMasteryPoint(*selected) - GetMasteryPoint(*current)) : std::nullopt;
    _rightPipoDetail->LoadContents(selected, _targetSlotIndex, Placement, delta);
}

// Only the Pipo's own perk and level count here; the rest of the team is not looked at.
MasteryPoint UIShopPipoInventoryPresenter::GetMasteryPoint(const PerkPipoRecord& pipo) const {
    return (*_perks)[pipo.PerkKey()].Detail.GetMasteryPointFromLevel(pipo.Level);
}

void UIShopPipoInventoryPresenter::Close() {
    // The staff list is asked back before the inventory that shows it is hidden.
    _signals->Fire<RequestRestorePipoStaffListSignal>();
    Owner().SetActive(false);
}

void UIShopPipoInventoryPresenter::ClosePipoDetail() {
    _pipoDetailPopupRoot->SetActive(false);
    // Hiding the root alone would leave the panels active, and both would be back as soon as the
    // root is shown for the next Pipo.
    _leftPipoDetail->Owner().SetActive(false);
    _rightPipoDetail->Owner().SetActive(false);
}

Task<SceneObject*> UIShopPipoInventoryPresenter::GetAsync(std::optional<std::string> argument) {
    const std::string text = argument.value_or("");
    int index = -1;
    // If the text does not start with a number, or the number does not fit, from_chars leaves
    // index at -1. An argument of "3" looks for item 3.
    std::from_chars(text.data(), text.data() + text.size(), index);
    const ListViewItem* item = _gridView->FindShownItem(index);
    if (!item) throw ArgumentException("No Pipo is shown there: " + text);
    co_return &item->Owner();
}

void UIShopPipoInventoryPresenter::Describe(ComponentRecord<UIShopPipoInventoryPresenter>& record) {
    using Self = UIShopPipoInventoryPresenter;
    record.Fields<&Self::_gridView, &Self::_totalCountText, &Self::_targetCategoryIcon, &Self::_pipoDetailPopupRoot,
                  &Self::_leftPipoDetail, &Self::_rightPipoDetail>();
    record.Injects<&Self::_container, &Self::_servant, &Self::_events, &Self::_production, &Self::_pipoRecords,
                   &Self::_perks, &Self::_lastCheckedLevels, &Self::_texts, &Self::_signals>();
    record.Operations<&Self::Close>();
}

namespace {
const RegisterComponent<UIShopPipoInventoryCellPresenter> registeredUIShopPipoInventoryCellPresenter;
const RegisterComponent<UIShopPipoInventoryPresenter> registeredUIShopPipoInventoryPresenter;
}

}
