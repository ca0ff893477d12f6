/*
 * The lists of the bag share one base, which keeps the items, the grid and the way to the popup. A
 * derived class says which items to list and what to show for one of them, and may also say which
 * are new and how many cells to count. The base reaches these answers through virtual calls, so
 * the derived classes hold only their sources and no copy of the items. The currency list has no
 * source for new marks and keeps the base's answer.
 */
#pragma once

#include <vector>

#include "Base/Records/KeyAndAmount.h"
#include "Data/Preferences/QueuedMarks.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Interface/GridView.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/OneFlow.h"
#include "Features/Shop/Fwd.h"

namespace Nimb::Data {
// Names are enough here, since the classes below hold only pointers to these. A source that calls
// their methods needs the full headers.
class ItemCurrencyTable;
class ItemTable;
class TimeCurrencyTable;
}

namespace Nimb::Game {

class BlockInventoryNewDotFlag;
class BlockListSortComparer;
class InventoryNewDotFlag;

// What is in the bag, by kinds. A list is made when it is shown first; later only its amounts follow.
class UIInventoryItemListPresenterBase : public Component {
public:
    void OnStart() override;
    static void Describe(ComponentRecord<UIInventoryItemListPresenterBase>& record);

protected:
    // In their order.
    virtual std::vector<ItemKeyAndAmount> ListItems() const = 0;
    // Without an override nothing counts as new. The currency list relies on this.
    virtual bool IsNew(const ItemKey&) const { return false; }
    // The item comes by value, so that a coroutine keeps its own copy across its waits, whatever
    // happens to the list meanwhile.
    virtual Task<> ShowDetailsAsync(ItemKeyAndAmount item) = 0;
    // The rest of the bag is seen as well.
    virtual int CountCells(int items) const;
    // Not virtual: a shared step that derived lists may call from their ShowDetailsAsync, as the
    // currency list does.
    Task<> ShowDetailPopupAsync(ItemKeyAndAmount item) const;

private:
    void Construct(Container& container);
    ListViewItem* OnGetItemByRowColumn(int index);
    Task<> LookAtAsync(int index);

    Handle<GridView> _gridView;
    Handle<SceneObject> _noticeRootForEmpty;
    Framework::PopupOpener* _popupOpener = nullptr;
    Container* _container = nullptr;
    std::vector<ItemKeyAndAmount> _items;
    OneFlow _details;
};

class UIFunctionalItemListPresenter : public UIInventoryItemListPresenterBase {
public:
    static void Describe(ComponentRecord<UIFunctionalItemListPresenter>& record);

private:
    std::vector<ItemKeyAndAmount> ListItems() const override;
    bool IsNew(const ItemKey& key) const override;
    // Stays new until the player has closed them.
    Task<> ShowDetailsAsync(ItemKeyAndAmount item) override;

    const FunctionalItemInventory* _functionalItemInventory = nullptr;
    NewInventoryFunctionalItemRegistry* _newInventoryFunctionalItemRegistry = nullptr;
    InventoryNewDotFlag* _inventoryNewDotFlag = nullptr;
};

class UIBlockItemListPresenter : public UIInventoryItemListPresenterBase {
public:
    static void Describe(ComponentRecord<UIBlockItemListPresenter>& record);

private:
    std::vector<ItemKeyAndAmount> ListItems() const override;
    bool IsNew(const ItemKey& key) const override;
    Task<> ShowDetailsAsync(ItemKeyAndAmount item) override;

    const SpecialBlockInventory* _specialBlockInventory = nullptr;
    const BlockListSortComparer* _blockListSortComparer = nullptr;
    NewInventoryBlockRegistry* _newInventoryBlockRegistry = nullptr;
    BlockInventoryNewDotFlag* _blockInventoryNewDotFlag = nullptr;
    // Unlike the pointers above, this is declared as optional, so code that uses it has to cope
    // with its absence.
    Optional<IBlockDetailPopupOpener> _blockDetailPopupOpener;
};

class UIInventoryCurrencyItemListPresenter : public UIInventoryItemListPresenterBase {
public:
    static void Describe(ComponentRecord<UIInventoryCurrencyItemListPresenter>& record);

private:
    std::vector<ItemKeyAndAmount> ListItems() const override;
    std::vector<ItemKeyAndAmount> GetSeasonCurrencies() const;
    std::vector<ItemKeyAndAmount> GetCurrencyItems() const;
    std::vector<ItemKeyAndAmount> GetTimeCurrencies() const;
    // Adds nothing to the base's popup. The item is moved, as it is not needed here again.
    Task<> ShowDetailsAsync(ItemKeyAndAmount item) override { return ShowDetailPopupAsync(std::move(item)); }
    // Exactly one cell for each item: 7 currencies make 7 cells, and none make 0.
    int CountCells(int items) const override { return items; }

    const ItemTable* _itemTable = nullptr;
    const ItemCurrencyTable* _itemCurrencyTable = nullptr;
    const TimeCurrencyTable* _timeCurrencyTable = nullptr;
    const WalletRecord* _walletRecord = nullptr;
    const TimeCurrencyRecord* _timeCurrencyRecord = nullptr;
    const SeasonCurrencyRecordSet* _seasonCurrencyRecordSet = nullptr;
};

}
