/*
 * Turns a set of costume keys into rows and feeds them to a list view that asks for each row when
 * it needs one. LoadContents builds the rows, sets their number and scrolls to the first selected
 * costume. The view then calls ProvideRow, which picks the template by the row's type and fills it
 * with the selection, hair colour and focus of that moment. The other calls change only those
 * marks and refresh what is shown, without building the rows again.
 */
#include "Framework/Widgets/Costumes/UICostumeItemListPresenter.h"

#include <algorithm>

#include "Data/Tables/Items/CollectibleTables.h"
#include "Data/Tables/Pipos/PipoFashionPartType.h"
#include "Data/Tables/Pipos/PipoFashionTables.h"
#include "Engine/DefaultScreens/ScreenNotes.h"
#include "Engine/Injection/Container.h"

namespace Nimb::Framework {

namespace {

// The face is no costume.
std::vector<PipoFashionPartType> PartsOf(CostumeCategoryType category) {
    // The parts come in the order of the enum, which is also the order of the titles. The loop
    // ends with AccWaist, so a part declared after it would be left out.
    std::vector<PipoFashionPartType> parts;
    for (int i = 0; i <= static_cast<int>(PipoFashionPartType::AccWaist); ++i) {
        const auto part = static_cast<PipoFashionPartType>(i);
        if (PipoFashionPartTypeExtension::IsFace(part)) continue;
        const CostumeEquipSlotType slot = PipoFashionPartTypeExtension::ToSlot(part);
        if (CostumeCategoryTypeExtension::IsIncluded(category, slot)) parts.push_back(part);
    }
    return parts;
}

}

bool CostumeItemScrollData::Has(CostumeItemKey key) const {
    return std::ranges::find(CostumeItemKeys, key) != CostumeItemKeys.end();
}

void UICostumeItemListPresenter::Construct(Container& container) {
    _container = &container;
    // Starts with no rows, as there are none before LoadContents.
    _listView->Initialize(0, [this](ListView& view, int index) { return ProvideRow(view, index); });
}

void UICostumeItemListPresenter::LoadContents(CostumeCategoryType category, const CostumeItemKeys& keys,
                                              CostumeItemKeys selected) {
    _costumeCategoryType = category;
    _selectedCostumeItemKeyList = std::move(selected);
    // Has to come before the view learns the new count, because ProvideRow reads these rows.
    BuildRows(keys);
    _listView->SetItemCount(static_cast<int>(_costumeItemScrollDataList.size()));
    // Stays at -1 when nothing is selected, and RowOf gives the same for a costume that isn't in
    // the list. The view then keeps its place.
    const int row = _selectedCostumeItemKeyList.empty() ? -1 : RowOf(_selectedCostumeItemKeyList.front());
    if (row >= 0) _listView->MoveToItem(row);
    // Rows in sight may have new content even if their number is the same as before.
    _listView->RefreshAllShownItems();
}

void UICostumeItemListPresenter::RefreshCostumeItemList(CostumeItemKeys selected) {
    _selectedCostumeItemKeyList = std::move(selected);
    _listView->RefreshAllShownItems();
}

void UICostumeItemListPresenter::RefreshCostumeItemCell(CostumeItemKey key) {
    // Cleared before the refresh, so that the row is filled without the frame.
    if (_focusTargetCostumeItemKey == key) _focusTargetCostumeItemKey.reset();
    if (const int row = RowOf(key); row >= 0) _listView->RefreshItem(row);
}

void UICostumeItemListPresenter::SetFocus(CostumeItemKey key) {
    const int row = RowOf(key);
    // A costume that isn't listed leaves the present focus alone.
    if (row < 0) return;
    _focusTargetCostumeItemKey = key;
    _listView->MoveToItem(row);
    // The frame may come from another row that stays in sight.
    _listView->RefreshAllShownItems();
}

void UICostumeItemListPresenter::SetHairFashionKey(PipoFashionKey key) {
    _hairFashionKey = key;
    // The key is kept for any category, but only the hair list is filled again at once. Others use
    // it when their rows are next provided.
    if (_costumeCategoryType == CostumeCategoryType::Hair) _listView->RefreshAllShownItems();
}

UICostumeItemListPresenter::CostumeItemKeys UICostumeItemListPresenter::Sort(CostumeItemKeys keys) const {
    return _overrideSortMethod ? _overrideSortMethod(std::move(keys)) : SortByGrade(std::move(keys));
}

UICostumeItemListPresenter::CostumeItemKeys UICostumeItemListPresenter::SortByGrade(CostumeItemKeys keys) const {
    // Sorts by the negative grade, so the highest comes first, and then by SortBy upwards. Grade 3
    // with SortBy 5 gives (-3, 5) and stands before grade 2 with SortBy 1, which gives (-2, 1).
    // Equal pairs keep the order they came in.
    std::ranges::stable_sort(keys, {}, [this](CostumeItemKey key) {
        const CostumeItemInfo& item = (*_costumeItemTable)[key];
        return std::pair(-static_cast<int>(item.Grade), item.SortBy);
    });
    return keys;
}

void UICostumeItemListPresenter::BuildRows(const CostumeItemKeys& keys) {
    _costumeItemScrollDataList.clear();
    switch (_listType) {
        // Shows all the keys whatever the category, while the other type drops those whose part is
        // not in it.
        case ListType::Default: return AddCells(Sort(keys));
        case ListType::SeparatedByParts: {
            const auto parts = PartsOf(_costumeCategoryType);
            for (const PipoFashionPartType part : parts) {
                // A title over the only part is left out unless the field asks for it.
                if (parts.size() > 1 || _showTitleIfSinglePart) {
                    _costumeItemScrollDataList.push_back({CostumeItemScrollData::DataType::Title, part, {}});
                }
                AddPart(part, keys);
            }
            return;
        }
    }
    throw ArgumentOutOfRangeException("_listType");
}

void UICostumeItemListPresenter::AddPart(PipoFashionPartType part, const CostumeItemKeys& keys) {
    CostumeItemKeys ofPart;
    std::ranges::copy_if(keys, std::back_inserter(ofPart), [&](CostumeItemKey key) {
        return (*_pipoFashionPartTable)[(*_costumeItemTable)[key].FashionKey].Part == part;
    });
    // The empty row is of type Data and has no keys, which ProvideRow shows through
    // LoadContents_Empty. Sorting happens within each part, so grades don't mix parts.
    ofPart.empty() ? _costumeItemScrollDataList.push_back({}) : AddCells(Sort(std::move(ofPart)));
}

void UICostumeItemListPresenter::AddCells(const CostumeItemKeys& sorted) {
    const auto length = static_cast<std::size_t>(_cellCountByRow);
    // Seven keys with four to a row make rows of 4 and 3, and no keys make no row. The count per
    // row must be at least 1, since the loop advances by it, and no more than the cells a row has.
    for (std::size_t i = 0; i < sorted.size(); i += length) {
        const auto first = sorted.begin() + static_cast<std::ptrdiff_t>(i);
        const auto count = static_cast<std::ptrdiff_t>(std::min(length, sorted.size() - i));
        _costumeItemScrollDataList.push_back({.CostumeItemKeys = {first, first + count}});
    }
}

ListViewItem* UICostumeItemListPresenter::ProvideRow(ListView& view, int index) {
    // Past the last row there is nothing to show.
    if (index >= std::ssize(_costumeItemScrollDataList)) return nullptr;
    const CostumeItemScrollData& row = _costumeItemScrollDataList[static_cast<std::size_t>(index)];
    // The number of the row's type chooses the template, so Title has to be the first one and Data
    // the second.
    ListViewItem& item = view.NewListViewItem(static_cast<int>(row.Type));
    const bool isNew = item.InjectOnce(*_container);
    if (row.Type == CostumeItemScrollData::DataType::Title) {
        item.GetComponent<UICostumePartTitlePresenter>()->LoadContents(row.PartType);
        return &item;
    }
    auto& cells = *item.GetComponent<UICostumeItemGroupCellPresenter>();
    // Only a new row is connected, since a row used again still has its listeners. The callback is
    // looked up at the time of the click, so it may be set later or not at all.
    if (isNew) cells.Init([this](CostumeItemKey key) { return _onClickCell ? _onClickCell(key) : void(); });
    // The selection is a view into this list's own keys and not a copy, so the marks are good for
    // this call only.
    const CostumeItemMarks marks{_selectedCostumeItemKeyList, _hairFashionKey, _focusTargetCostumeItemKey};
    row.CostumeItemKeys.empty() ? cells.LoadContents_Empty() : cells.LoadContents(row.CostumeItemKeys, marks);
    return &item;
}

int UICostumeItemListPresenter::RowOf(CostumeItemKey key) const {
    // Title rows and empty rows have no keys and so are never found.
    const auto row =
        std::ranges::find_if(_costumeItemScrollDataList, [key](const auto& candidate) { return candidate.Has(key); });
    return row == _costumeItemScrollDataList.end() ? -1 : static_cast<int>(row - _costumeItemScrollDataList.begin());
}

void UICostumeItemListPresenter::Describe(ComponentRecord<UICostumeItemListPresenter>& record) {
    using Self = UICostumeItemListPresenter;
    record.Field<&Self::_listView>().With(MadeOf<UICostumePartTitlePresenter, UICostumeItemGroupCellPresenter>());
    record.Fields<&Self::_listType, &Self::_cellCountByRow, &Self::_showTitleIfSinglePart>();
    record.Injects<&Self::_costumeItemTable, &Self::_pipoFashionPartTable>();
    record.Construct(&Self::Construct);
}

namespace {
const RegisterComponent<UICostumeItemListPresenter> registeredUICostumeItemListPresenter;
}

}
