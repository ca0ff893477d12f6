/*
 * Lists the costumes of one category and shows for each whether it is worn, owned or neither.
 * LoadContents sets the category, lets FindCostumes filter and sort the table, and refreshes the
 * grid, whose callback fills cells from _costumeItemKeys. The wear button only opens another popup
 * for that costume; a change of appearance comes back through the transaction notifier, which
 * loads the same category again. Construct sets up the grid and must run before LoadContents.
 */
#include "Features/LiveOps/Events/Costumes/UIEventHalloweenCostumePopupPresenter.h"

#include <algorithm>

#include "Data/Tables/Items/CollectibleTables.h"
#include "Data/Tables/Pipos/PipoFashionTables.h"
#include "Engine/Interface/GridView.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Game/Openers/Screens.h"
#include "Model/Records/Items/Inventories.h"
#include "Model/Records/Players/AccountRecords.h"
#include "Model/Transactions/TransactionNotifier.h"

namespace Nimb::Game {

void UIEventHalloweenCostumePopupPresenter::Construct(TransactionNotifier& transactionNotifier) {
    _gridView->Initialize(0, [this](GridView& grid, int index, int, int) { return OnGetItemByRowColumn(grid, index); });
    _appearanceChanges = transactionNotifier.Subscribe(TransactionType::UpdateMypoAppearance, [this](const auto&) {
        // The list is built anew, so a costume just put on changes its state and its place. The
        // category is copied because LoadContents writes to that member.
        LoadContents(CostumeCategoryKey(_costumeCategoryKey));
    });
}

UIEventHalloweenCostumePopupPresenter::CostumeState UIEventHalloweenCostumePopupPresenter::GetCostumeState(
    CostumeItemKey key) const {
    // Asked before the inventory, so a costume that is worn shows as Wearing whatever its count.
    // Otherwise a count of 2 gives Owned and 0 gives NotOwned.
    if (_mypoRecord->IsEquip(key)) return CostumeState::Wearing;
    return (*_costumeItemInventory)[key] > 0 ? CostumeState::Owned : CostumeState::NotOwned;
}

std::vector<UIEventHalloweenCostumePopupPresenter::CostumeItem> UIEventHalloweenCostumePopupPresenter::FindCostumes()
    const {
    // Pointers into the table, used only until the items are built, so no row is copied for the
    // sort.
    std::vector<const CostumeItemInfo*> costumes;
    for (const CostumeItemInfo& costume : *_costumeItemTable) {
        const auto& categories = costume.Category;
        if (std::ranges::find(categories, _costumeCategoryKey) != categories.end()) costumes.push_back(&costume);
    }
    // Sorts by body part first and by SortBy within a part, since pairs compare their first halves
    // before the second.
    std::ranges::stable_sort(costumes, {}, [this](const CostumeItemInfo* costume) {
        return std::pair((*_pipoFashionPartTable)[costume->FashionKey].Part, costume->SortBy);
    });
    std::vector<CostumeItem> items;
    for (const CostumeItemInfo* costume : costumes) items.emplace_back(costume->Key, GetCostumeState(costume->Key));
    // What can be put on comes first.
    std::ranges::stable_sort(items, {}, &CostumeItem::second);
    return items;
}

void UIEventHalloweenCostumePopupPresenter::LoadContents(const CostumeCategoryKey& category) {
    _costumeCategoryKey = category;
    _costumeItemKeys = FindCostumes();
    // They stand in pairs.
    if (_costumeItemKeys.size() % 2) _costumeItemKeys.emplace_back(CostumeItemKey(), CostumeState::Empty);
    const auto worn = std::ranges::count(_costumeItemKeys, CostumeState::Wearing, &CostumeItem::second);
    // The comparison gives the state number: 1 when at least one listed costume is worn, 0 when
    // none is.
    _costumeWearFSMController->SetStateWithoutTransition(worn > 0);
    // The position is kept because this also runs after a change of appearance, when the player
    // may have scrolled down.
    _gridView->SetItemCount(static_cast<int>(_costumeItemKeys.size()), ListPosition::Kept);
    _gridView->RefreshAllShownItems();
}

ListViewItem* UIEventHalloweenCostumePopupPresenter::OnGetItemByRowColumn(GridView& grid, int itemIndex) {
    if (itemIndex < 0 || itemIndex >= std::ssize(_costumeItemKeys)) return nullptr;
    ListViewItem& item = grid.NewListViewItem();
    const bool isNew = item.InjectOnce(*_diContainer);
    auto& cell = *item.GetComponent<UIEventHalloweenCostumeCellPresenter>();
    // A cell gets its callback only on its first injection; later uses just load new contents.
    if (isNew) cell.Init([this](CostumeItemKey key) { HandleOnClickWearButton(key); });
    const auto& [key, state] = _costumeItemKeys[static_cast<std::size_t>(itemIndex)];
    // An empty place has no row in the costume table, so it must not reach the load that looks its
    // key up.
    if (state == CostumeState::Empty) {
        cell.LoadContentsAsEmpty();
    } else {
        cell.LoadContents(key, state, *_costumeItemTable, *_pipoFashionPartTable);
    }
    return &item;
}

void UIEventHalloweenCostumePopupPresenter::HandleOnClickWearButton(CostumeItemKey key) {
    // Nothing is put on here and the list stays as it is; it changes when the notifier reports the
    // new appearance. Without an opener the tap does nothing.
    if (_mypoCustomizePopupOpener) _mypoCustomizePopupOpener->OpenAsync(key);
}

void UIEventHalloweenCostumePopupPresenter::Describe(ComponentRecord<UIEventHalloweenCostumePopupPresenter>& record) {
    using Self = UIEventHalloweenCostumePopupPresenter;
    record.Fields<&Self::_gridView, &Self::_costumeWearFSMController>();
    record.Injects<&Self::_costumeItemInventory, &Self::_pipoFashionPartTable, &Self::_mypoRecord,
                   &Self::_costumeItemTable, &Self::_mypoCustomizePopupOpener, &Self::_diContainer>();
    record.Construct(&Self::Construct);
}

namespace {
const RegisterComponent<UIEventHalloweenCostumePopupPresenter> registeredUIEventHalloweenCostumePopupPresenter;
}

}
