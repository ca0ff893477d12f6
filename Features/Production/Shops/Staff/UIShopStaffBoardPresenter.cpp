/*
 * Shows the team of a shop: its mastery points, the staff by slots and a list of all mastery
 * levels with the active one marked. Loading stores the building and the active level before it
 * sets the count of the list, whose callback reads both for each row. Tapping a member of the
 * staff opens a detail panel that offers only removal. A change of the staff closes the board, so
 * what it shows is not updated in place.
 */
#include "Features/Production/Shops/Staff/UIShopStaffBoardPresenter.h"

#include <algorithm>

#include "Base/Interface/Texts.h"
#include "Data/Tables/Buildings/BuildingTables.h"
#include "Features/Production/Shops/ShopStaffChanges.h"
#include "Features/Production/Shops/Staff/UIShopMasteryInfoCellPresenter.h"
#include "Features/Production/Shops/Staff/UIShopPipoDetailPresenter.h"
#include "Model/Records/Pipos/PerkPipoRecordSet.h"

namespace Nimb::Game {

void UIShopStaffBoardPresenter::OnAwake() {
    _masterInfoListView->Initialize(0, [this](ListView&, int index) { return OnGetItemByIndex(index); });
    _pipoListPresenter->Init(
        nullptr, [this](int slotIndex, const PerkPipoRecord& pipo) { HandleOnClickPipoCell(slotIndex, pipo); });
}

void UIShopStaffBoardPresenter::OnEnable() {
    // Subscribed on enabling and disposed of on disabling, so that a hidden board does not react
    // to the events it shares with the inventory.
    _subscriptions += _events->OnClickCloseButtonFromPipoDetail.Subscribe([this] { ClosePipoDetail(); });
    _subscriptions += _events->OnPipoListChanged.Subscribe([this] { HandleOnClose(); });
    OnShown(true);
}

void UIShopStaffBoardPresenter::OnDisable() {
    _subscriptions.Dispose();
    ClosePipoDetail();
    OnShown(false);
}

void UIShopStaffBoardPresenter::LoadContents(SegmentGuid segmentGuid, const BuildingKey& buildingKey,
                                             const UIShopStaffPipoListPresenter::PlacedPipos& placed) {
    _buildingKey = buildingKey;
    _pipoDetail->SetTargetSegment(segmentGuid);
    const TeamMasteryInfo team = _summaries->GetTeamMasteryInfo(segmentGuid);
    _activatedLevel = team.Level;
    SetText(_teamMasteryPointText, team.TotalPoint);
    _pipoListPresenter->LoadContents(segmentGuid, placed);
    // One row for each entry of the building's mastery table, the same one from which the rows
    // read their points.
    _masterInfoListView->SetItemCount(static_cast<int>((*_shops)[buildingKey].MasteryApplyLv.size()));
    // Level 5 gives index 3, which is the row of level 4, just before the active one. For levels
    // up to 2 the result is held at the first row.
    _masterInfoListView->MoveToItem(std::max(0, team.Level.GetValue() - 2));
}

ListViewItem* UIShopStaffBoardPresenter::OnGetItemByIndex(int index) {
    ListViewItem& item = _masterInfoListView->NewListViewItem();
    item.InjectOnce(*_container);
    // Rows count from 0 and levels from 1, so row 0 shows level 1.
    item.GetComponent<UIShopMasteryInfoCellPresenter>()->LoadContents(_buildingKey, Level(index + 1), _activatedLevel);
    return &item;
}

void UIShopStaffBoardPresenter::HandleOnClickPipoCell(int slotIndex, const PerkPipoRecord& pipo) {
    _pipoDetailRoot->SetActive(true);
    // No delta is passed, so the panel hides that block. The record is fetched by its id because
    // the panel keeps a shared pointer.
    _pipoDetail->LoadContents(_pipos->TryGet(pipo.Guid), slotIndex, UIShopPipoDetailPresenter::ButtonState::Removal);
}

void UIShopStaffBoardPresenter::ClosePipoDetail() { _pipoDetailRoot->SetActive(false); }

void UIShopStaffBoardPresenter::Describe(ComponentRecord<UIShopStaffBoardPresenter>& record) {
    using Self = UIShopStaffBoardPresenter;
    record.Fields<&Self::_teamMasteryPointText, &Self::_pipoListPresenter, &Self::_masterInfoListView,
                  &Self::_pipoDetailRoot, &Self::_pipoDetail>();
    record.Injects<&Self::_container, &Self::_shops, &Self::_pipos, &Self::_summaries, &Self::_events>();
    record.Operations<&Self::HandleOnClose>();
}

namespace {
const RegisterComponent<UIShopStaffBoardPresenter> registeredUIShopStaffBoardPresenter;
}

}
