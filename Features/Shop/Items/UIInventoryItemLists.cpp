/*
 * Fills the inventory grid with functional items, special blocks or currencies. The base asks the
 * derived list for its items in OnStart, sizes the grid and makes cells on demand; a click opens
 * the details and then clears the cell's badge. The item and block lists also take the viewed key
 * out of their registry and then renew the flag, in that order. The currency list joins three
 * groups, each sorted by itself.
 */
#include "Features/Shop/Items/UIInventoryItemLists.h"

#include <algorithm>

#include "Data/Tables/Items/CurrencyTables.h"
#include "Data/Tables/Items/ItemTable.h"
#include "Engine/Tasks/IfAlive.h"
#include "Features/Shop/Items/InventoryNewDotFlags.h"
#include "Features/Shop/Items/UIItemCellPresenter.h"
#include "Features/Shop/Items/UIItemDetailPopupPresenter.h"
#include "Game/Flows/PopupViews.h"
#include "Game/Openers/Details.h"
#include "Game/Rules/Collections/BlockListSortComparer.h"
#include "Model/Records/Currencies/SeasonCurrencyRecordSet.h"
#include "Model/Records/Currencies/TimeCurrencyRecord.h"
#include "Model/Records/Currencies/WalletRecord.h"

namespace Nimb::Game {

namespace {

// A row and the least of them all, like a box of drawers.
constexpr int rowLength = 8, leastCells = 32;
// These values tell NewListViewItem which template to use, so their order must match the templates
// of the grid.
enum Template { ItemCell, EmptyCell };

}

void UIInventoryItemListPresenterBase::Construct(Container& container) {
    _container = &container;
    // Begins with no cells, since the items aren't known until OnStart.
    _gridView->Initialize(0, [this](GridView&, int index, int, int) { return OnGetItemByRowColumn(index); });
}

void UIInventoryItemListPresenterBase::OnStart() {
    // Must be filled before the grid gets its count, because making cells reads it. The list isn't
    // sorted again after this, so an item that was looked at keeps its place and the indexes held
    // by the cells stay right.
    _items = ListItems();
    _gridView->SetItemCount(CountCells(static_cast<int>(_items.size())));
    _gridView->RefreshAllShownItems();
    _noticeRootForEmpty->SetActive(_items.empty());
}

int UIInventoryItemListPresenterBase::CountCells(int items) const {
    // Rounds up to whole rows of 8 and gives at least 32 cells. For 5 items max(12, 32) gives 32,
    // and for 33 items 40 / 8 * 8 gives 40. No items gives 0 cells, which leaves room for the
    // notice.
    return items == 0 ? 0 : std::max(items + rowLength - 1, leastCells) / rowLength * rowLength;
}

ListViewItem* UIInventoryItemListPresenterBase::OnGetItemByRowColumn(int index) {
    // Cells past the last item are fillers: with 5 items in 32 cells, indexes 5 to 31 are empty.
    if (index >= std::ssize(_items)) return &_gridView->NewListViewItem(EmptyCell);
    ListViewItem& item = _gridView->NewListViewItem(ItemCell);
    // Must come before LoadContents, so that the cell has what it needs by then. The grid can hand
    // out a used item again, hence only once for each.
    item.InjectOnce(*_container);
    const ItemKeyAndAmount& shown = _items[static_cast<std::size_t>(index)];
    auto& cell = *item.GetComponent<UIItemCellPresenter>();
    cell.LoadContents(shown.Key, shown.Amount);
    cell.SetBadgeActive(IsNew(shown.Key));
    // Replaces the callback instead of adding one, because a reused cell would still answer for
    // its former index.
    cell.ReplaceOnClickCallback([this, index] { _details.Run([this, index] { return LookAtAsync(index); }); });
    return &item;
}

Task<> UIInventoryItemListPresenterBase::LookAtAsync(int index) {
    // The list may be destroyed while the details are open, and the lines below use its members.
    co_await IfAlive(*this, ShowDetailsAsync(_items[static_cast<std::size_t>(index)]));
    // Looked up again because the grid may have scrolled and reused the cell meanwhile. If the
    // index isn't on show there is nothing to clear; its next cell asks IsNew.
    const ListViewItem* item = _gridView->FindShownItem(index);
    if (item) item->GetComponent<UIItemCellPresenter>()->SetBadgeActive(false);
}

// Takes the item by value, and the lambda copies it, so filling the view doesn't depend on _items.
Task<> UIInventoryItemListPresenterBase::ShowDetailPopupAsync(ItemKeyAndAmount item) const {
    using View = UIItemDetailPopupPresenter;
    return PopupViews::ShowAsync<View>(*_popupOpener, "UIItemDetailPopup",
                                       [item](View& view) { view.LoadContents(item.Key, item.Amount); });
}

void UIInventoryItemListPresenterBase::Describe(ComponentRecord<UIInventoryItemListPresenterBase>& record) {
    using Self = UIInventoryItemListPresenterBase;
    record.Fields<&Self::_gridView, &Self::_noticeRootForEmpty>();
    record.Injects<&Self::_popupOpener>();
    record.Construct(&Self::Construct);
}

std::vector<ItemKeyAndAmount> UIFunctionalItemListPresenter::ListItems() const {
    std::vector<ItemKeyAndAmount> items;
    for (const auto& [key, amount] : _functionalItemInventory->GetItemKeyAndAmountBySlot())
        items.push_back({key, amount});
    std::ranges::stable_sort(items, {}, [this](const ItemKeyAndAmount& item) {
        // False sorts before true, so new items come first, then lower keys, then larger amounts
        // within a key. A new item with key 7 stands before an old key 3, and of two stacks of key
        // 3 the one with 5 stands before the one with 2.
        return std::tuple(!IsNew(item.Key), item.Key.Value, -item.Amount);
    });
    return items;
}

bool UIFunctionalItemListPresenter::IsNew(const ItemKey& key) const {
    return _newInventoryFunctionalItemRegistry->Contains(key.Cast<FunctionalItemKey>());
}

Task<> UIFunctionalItemListPresenter::ShowDetailsAsync(ItemKeyAndAmount item) {
    co_await IfAlive(*this, ShowDetailPopupAsync(item));
    // The item stays new until its details have closed. The registry must change before the flag
    // is renewed, because the flag only asks whether any key is left.
    _newInventoryFunctionalItemRegistry->RemoveAndFlush(item.Key.Cast<FunctionalItemKey>());
    _inventoryNewDotFlag->NotifyAndCacheClean();
}

void UIFunctionalItemListPresenter::Describe(ComponentRecord<UIFunctionalItemListPresenter>& record) {
    using Self = UIFunctionalItemListPresenter;
    record.Extends<UIInventoryItemListPresenterBase>();
    record.Injects<&Self::_functionalItemInventory, &Self::_newInventoryFunctionalItemRegistry,
                   &Self::_inventoryNewDotFlag>();
}

std::vector<ItemKeyAndAmount> UIBlockItemListPresenter::ListItems() const {
    std::vector<BlockKeyAndAmount> blocks = _specialBlockInventory->GetBlockKeyAndAmountBySlot();
    std::ranges::stable_sort(blocks, *_blockListSortComparer);
    // Brings new blocks to the front without disturbing the sorted order on either side, which a
    // plain partition could do. If only the third of four sorted blocks is new, the order becomes
    // third, first, second, fourth.
    std::ranges::stable_partition(blocks, [this](const BlockKeyAndAmount& block) { return IsNew(block.Key); });
    std::vector<ItemKeyAndAmount> items;
    for (const auto& [key, amount] : blocks) items.push_back({key, amount});
    return items;
}

bool UIBlockItemListPresenter::IsNew(const ItemKey& key) const {
    return _newInventoryBlockRegistry->Contains(key.Cast<BlockKey>());
}

Task<> UIBlockItemListPresenter::ShowDetailsAsync(ItemKeyAndAmount item) {
    const BlockKey block = item.Key.Cast<BlockKey>();
    // Without a block opener the common item popup is shown instead. Either way the block stops
    // being new afterwards.
    if (_blockDetailPopupOpener) {
        co_await IfAlive(*this, _blockDetailPopupOpener->OpenForSaleProductAsync({block}, 0));
    } else {
        co_await IfAlive(*this, ShowDetailPopupAsync(item));
    }
    _newInventoryBlockRegistry->RemoveAndFlush(block);
    _blockInventoryNewDotFlag->NotifyAndCacheClean();
}

void UIBlockItemListPresenter::Describe(ComponentRecord<UIBlockItemListPresenter>& record) {
    using Self = UIBlockItemListPresenter;
    record.Extends<UIInventoryItemListPresenterBase>();
    record.Injects<&Self::_specialBlockInventory, &Self::_blockListSortComparer, &Self::_newInventoryBlockRegistry,
                   &Self::_blockInventoryNewDotFlag, &Self::_blockDetailPopupOpener>();
}

std::vector<ItemKeyAndAmount> UIInventoryCurrencyItemListPresenter::ListItems() const {
    std::vector<ItemKeyAndAmount> items;
    // Season currencies come first, then wallet currencies, then time currencies, whatever their
    // SortBy. Each group is copied because the elements of an initializer list are const and can't
    // be sorted in place.
    for (auto group : {GetSeasonCurrencies(), GetCurrencyItems(), GetTimeCurrencies()}) {
        // Items with the same SortBy keep the order in which their group listed them.
        std::ranges::stable_sort(group, {}, [this](const auto& item) { return (*_itemTable)[item.Key].SortBy; });
        items.insert(items.end(), group.begin(), group.end());
    }
    return items;
}

std::vector<ItemKeyAndAmount> UIInventoryCurrencyItemListPresenter::GetSeasonCurrencies() const {
    std::vector<ItemKeyAndAmount> items;
    for (const auto& [key, amount] : *_seasonCurrencyRecordSet) {
        // A season currency the player has none of is left out. The other two groups follow
        // DisplayInInventory instead and show an amount of 0 as well.
        if (amount > 0) items.push_back({key, static_cast<int>(amount)});
    }
    return items;
}

std::vector<ItemKeyAndAmount> UIInventoryCurrencyItemListPresenter::GetCurrencyItems() const {
    std::vector<ItemKeyAndAmount> items;
    for (const ItemCurrencyInfo& info : *_itemCurrencyTable) {
        if (!info.DisplayInInventory) continue;
        items.push_back({info.Type, static_cast<int>(WalletRecordUtils::GetAmount(*_walletRecord, info.Type))});
    }
    return items;
}

std::vector<ItemKeyAndAmount> UIInventoryCurrencyItemListPresenter::GetTimeCurrencies() const {
    std::vector<ItemKeyAndAmount> items;
    for (const TimeCurrencyInfo& info : *_timeCurrencyTable) {
        if (!info.DisplayInInventory) continue;
        items.push_back({info.Type, static_cast<int>((*_timeCurrencyRecord)[info.Type].Amount)});
    }
    return items;
}

void UIInventoryCurrencyItemListPresenter::Describe(ComponentRecord<UIInventoryCurrencyItemListPresenter>& record) {
    using Self = UIInventoryCurrencyItemListPresenter;
    // Takes over the fields, injections and Construct of the base, without which the grid would
    // never be set up.
    record.Extends<UIInventoryItemListPresenterBase>();
    record.Injects<&Self::_itemTable, &Self::_itemCurrencyTable, &Self::_timeCurrencyTable, &Self::_walletRecord,
                   &Self::_timeCurrencyRecord, &Self::_seasonCurrencyRecordSet>();
}

namespace {
// Only the three concrete lists are registered; the base is described through their Extends calls.
const RegisterComponent<UIFunctionalItemListPresenter> registeredUIFunctionalItemListPresenter;
const RegisterComponent<UIBlockItemListPresenter> registeredUIBlockItemListPresenter;
const RegisterComponent<UIInventoryCurrencyItemListPresenter> registeredUIInventoryCurrencyItemListPresenter;
}

}
