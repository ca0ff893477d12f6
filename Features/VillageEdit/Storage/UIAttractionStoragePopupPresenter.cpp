/*
 * Fills the popup of archived attractions: a grid of cells, the count against the maximum, and the
 * details of one chosen attraction. LoadContents sets the sort order and calls Refresh, which
 * shows the cells and selects the first record; SelectAttraction then fills the details. OnUpdate
 * asks the storage for further records as the player reaches the end of the list. Deleting and
 * placing back start from the selected record, and a deletion goes through the edit replay and the
 * history before the popup refreshes.
 */
#include "Features/VillageEdit/Storage/UIAttractionStoragePopupPresenter.h"

#include <algorithm>

#include "Data/Tables/Buildings/BuildingTables.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Records/ValueForms.h"
#include "Engine/Tasks/IfAlive.h"
#include "Features/VillageEdit/Editing/Buildings/SegmentEditReplay.h"
#include "Features/VillageEdit/History/EditHistory.h"
#include "Features/VillageEdit/Storage/PlaceArchivedAttractionStarter.h"
#include "Features/VillageEdit/Storage/UIAttractionDeletePopupPresenter.h"
#include "Features/VillageEdit/Storage/UIAttractionStorageCellPresenter.h"
#include "Features/VillageEdit/Storage/VillageEditModeArchiveAttractionRecordRepo.h"
#include "Framework/Looks/Selection/UIDropdown.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Framework/Widgets/Prices/UIElementPrice.h"
#include "Game/Flows/PopupViews.h"
#include "Game/Openers/Details.h"
#include "Game/Previews/Buildings/BuildingPreviewImage.h"
#include "Model/Records/Blueprints/BlueprintItemRecordSet.h"

namespace Nimb::Game {

namespace {

// The grid gets these as plain numbers from GetCell, so their order counts.
enum Cell { AttractionCell, LoadingCell, FreeCell };
// As many places as are in sight are shown, whether taken or not.
constexpr int placesInSight = 6;

}

const std::vector<UIAttractionStoragePopupPresenter::Record>& UIAttractionStoragePopupPresenter::Records() const {
    return _storage->GetRecords(_currentSortType);
}

void UIAttractionStoragePopupPresenter::OnAwake() {
    _gridView->Initialize(0, [this](GridView& view, int index, int, int) { return GetCell(view, index); });
    _sortDropDown->OnValueChanged.AddListener([this](int value) { HandleOnChangedSort(value); });
    _counting = _storage->OnChangedArchivedAttractionCount.Subscribe([this](int) { ShowCount(); });
}

void UIAttractionStoragePopupPresenter::LoadContents(AttractionStorageSortType sortType) {
    _currentSortType = sortType;
    Refresh();
}

// The selection goes back to the first record at each call, so a record that has just been deleted
// doesn't stay chosen while others are left.
void UIAttractionStoragePopupPresenter::Refresh() {
    const bool isEmpty = Records().empty();
    _existArchivedAttractionFSMController->SetStateWithoutTransition(!isEmpty);
    _sortDropDown->Owner().SetActive(!isEmpty);
    ShowCells(ListPosition::Reset);
    ShowCount();
    if (!isEmpty) SelectAttraction(Records().front());
}

// A request under way adds one place for the loading cell. With 4 records the grid has 6 places,
// loading or not; with 8 it has 8, and 9 while loading.
void UIAttractionStoragePopupPresenter::ShowCells(ListPosition position) {
    const int count = static_cast<int>(Records().size()) + (_isUpdating ? 1 : 0);
    _gridView->SetItemCount(std::max(count, placesInSight), position);
    _gridView->RefreshAllShownItems();
}

void UIAttractionStoragePopupPresenter::ShowCount() const {
    // The total comes from the storage and not from the size of Records(), which holds just the
    // pages received so far.
    _currentAttractionRecordCountText->Text = std::to_string(_storage->TotalArchivedAttractionCount());
    _currentAttractionRecordCountText->Color =
        _storage->IsFullFilledStorage() ? _fullFilledAmountTextColor : _amountTextColor;
    _maxAttractionStorageCountText->Text = std::to_string(*_archivedAttractionStorageCount);
}

ListViewItem* UIAttractionStoragePopupPresenter::GetCell(GridView& view, int index) {
    const auto& records = Records();
    const int count = static_cast<int>(records.size());
    // Places behind the records are free, but the first of them shows the loading cell during a
    // request. With 4 records and a request under way, index 4 is LoadingCell and index 5
    // FreeCell.
    if (index >= count) return &view.NewListViewItem(_isUpdating && index == count ? LoadingCell : FreeCell);
    ListViewItem& item = view.NewListViewItem(AttractionCell);
    item.InjectOnce(*_container);
    auto& cell = *item.GetComponent<UIAttractionStorageCellPresenter>();
    cell.LoadContents(records[static_cast<std::size_t>(index)],
                      [this](const Record& record) { SelectAttraction(record); });
    // Compares the pointers, so the mark needs the very same record object and not an equal one.
    cell.SetActiveSelected(cell.AttractionRecord() == _selectedAttraction);
    return &item;
}

void UIAttractionStoragePopupPresenter::SelectAttraction(const Record& record) {
    _selectedAttraction = record;
    const SegmentRecord& segment = *record->SegmentRecord;
    // A segment without a structure counts as an empty one, so the name, size and price still
    // show.
    const StructureModel structure = segment.Structure.value_or(StructureModel());
    const AttractionBuildingInfo& building = BuildingOf(*record);
    _selectedAttractionNameText->Text = _nameProvider->GetLocalized(record->ArchivedAttractionInfo.AttractionName);
    _selectedAttractionBuildingSizeText->Text = building.Size().X.ToString() + "X" + building.Size().Z.ToString();
    _selectedAttractionBlockAmountText->Text = std::to_string(structure.Count());
    _selectedAttractionPreviewImage->LoadBlueprint(structure, segment.BuildingKey);
    _deletePrice->LoadContents(Price(building.AttractionDeleteBlockPiecePrice), Affordable::Yes);
    // GetCell sets the selected mark, so the shown cells are drawn again to move it.
    _gridView->RefreshAllShownItems();
}

// The last record asks for those behind it as soon as it is in sight.
void UIAttractionStoragePopupPresenter::OnUpdate() {
    const int last = static_cast<int>(Records().size()) - 1;
    // Runs with each update, so a request under way has to block the next one, and the storage
    // says when the last page has come.
    if (_isUpdating || !_storage->IsPossibleExistMoreRecord(_currentSortType)) return;
    if (_gridView->FindShownItem(last)) RequestAdditionalDataAndUpdateAsync();
}

Task<> UIAttractionStoragePopupPresenter::RequestAdditionalDataAndUpdateAsync() {
    // Set before ShowCells, which counts the loading cell by it.
    _isUpdating = true;
    ShowCells(ListPosition::Kept);
    // Runs when the coroutine ends, also after a failed request; otherwise the loading cell would
    // stay and OnUpdate would never ask again. The handle covers a popup that is gone by then.
    const Subscription ended([popup = Handle(this)] {
        if (!popup) return;
        popup->_isUpdating = false;
        popup->ShowCells(ListPosition::Kept);
    });
    co_await IfAlive(*this, _storage->RequestAdditionalRecordsAsync(_currentSortType));
}

void UIAttractionStoragePopupPresenter::HandleOnChangedSort(int value) {
    // The dropdown's index is the sort type itself, so its options must stand in the order of the
    // enum's values.
    const auto sortType = static_cast<AttractionStorageSortType>(value);
    _flow.Run([this, sortType] { return ChangeSortAsync(sortType); });
}

Task<> UIAttractionStoragePopupPresenter::ChangeSortAsync(AttractionStorageSortType sortType) {
    // An order with nothing loaded yet gets its first page before the switch, so the old list
    // stays in view until then.
    if (_storage->GetRecords(sortType).empty()) {
        co_await IfAlive(*this, _storage->RequestAdditionalRecordsAsync(sortType));
    }
    LoadContents(sortType);
}

void UIAttractionStoragePopupPresenter::HandleOnClickBlockListButton() {
    const auto& structure = _selectedAttraction->SegmentRecord->Structure;
    if (_blockListPopupOpener && structure) _blockListPopupOpener->OpenAsync(*structure);
}

// This popup comes back with the panel below.
void UIAttractionStoragePopupPresenter::HandleOnClickRebuildButton() {
    _flow.Run([this] { return _placeArchivedAttractionStarter->StartAsync(_selectedAttraction); });
}

void UIAttractionStoragePopupPresenter::HandleOnClickDeleteAttractionButton() {
    _flow.Run([this] { return DeleteAsync(_selectedAttraction); });
}

Task<> UIAttractionStoragePopupPresenter::DeleteAsync(Record record) {
    auto* question = co_await IfAlive(
        *this, PopupViews::OpenAsync<UIAttractionDeletePopupPresenter>(*_popupOpener, "UIAttractionDeletePopup"));
    question->LoadContents(*record);
    co_await IfAlive(*this, question->WaitForResult());
    DeleteArchivedAttractionEditCommand command;
    command.DeletedAttraction = record;
    command.SellPrice = BuildingOf(*record).AttractionDeleteBlockPiecePrice;
    // Delete reads the command before the history takes it over by the move, so these two can't
    // change places.
    _editReplay->Delete(command);
    _editHistory->Add(std::move(command));
    Refresh();
}

const AttractionBuildingInfo& UIAttractionStoragePopupPresenter::BuildingOf(
    const ArchivedAttractionRecord& record) const {
    return (*_attractionBuildingTable)[record.SegmentRecord->BuildingKey];
}

void UIAttractionStoragePopupPresenter::Describe(ComponentRecord<UIAttractionStoragePopupPresenter>& record) {
    using Popup = UIAttractionStoragePopupPresenter;
    record.Fields<&Popup::_gridView, &Popup::_existArchivedAttractionFSMController, &Popup::_sortDropDown,
                  &Popup::_currentAttractionRecordCountText, &Popup::_maxAttractionStorageCountText,
                  &Popup::_fullFilledAmountTextColor, &Popup::_amountTextColor, &Popup::_selectedAttractionNameText,
                  &Popup::_selectedAttractionBuildingSizeText, &Popup::_selectedAttractionBlockAmountText,
                  &Popup::_selectedAttractionPreviewImage, &Popup::_deletePrice>();
    record.Injects<&Popup::_container, &Popup::_archivedAttractionStorageCount, &Popup::_attractionBuildingTable,
                   &Popup::_nameProvider, &Popup::_storage, &Popup::_editReplay, &Popup::_editHistory,
                   &Popup::_popupOpener, &Popup::_placeArchivedAttractionStarter, &Popup::_blockListPopupOpener>();
    // The sort handler isn't here, because OnAwake attaches it to the dropdown.
    record.Operations<&Popup::HandleOnClickBlockListButton, &Popup::HandleOnClickRebuildButton,
                      &Popup::HandleOnClickDeleteAttractionButton>();
}

namespace {
const RegisterComponent<UIAttractionStoragePopupPresenter> registeredUIAttractionStoragePopupPresenter;
}

}
