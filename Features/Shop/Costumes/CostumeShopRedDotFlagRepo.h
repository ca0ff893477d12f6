#pragma once

#include <unordered_set>
#include <vector>

#include "Base/Time/Scheduler.h"
#include "Base/Types/CostumeTypes.h"
#include "Features/Shop/Costumes/CostumeShopItemCollection.h"
#include "Framework/System/Badges/RedDotFlag.h"

namespace Nimb::Data {
class CheckedCostumeShopTabRegistry;
}

namespace Nimb::Game {

// Which tabs of the shop for clothes hold something that the player has not looked at. It decides once, at the start.
class CostumeShopRedDotFlagRepo : public Object, public IDisposable {
public:
    using Interfaces = Types<IDisposable>;

    CostumeShopRedDotFlagRepo(CheckedCostumeShopTabRegistry& registry, IScheduler& scheduler,
                              const CostumeStoreReader& reader);

    // The tabs of a store.
    static std::vector<CostumeCategoryType> CategoriesOf(ItemStoreShopType type);

    // Throws a KeyNotFoundException for a tab that no store has.
    Framework::IRedDotFlag& GetRedDotFlag(const ItemStoreKey& store, CostumeCategoryType category);
    bool IsChecked(CostumeItemKey key) const { return !_notCheckedCostumeItems.contains(key); }
    bool Any() const;

    void SetCheck(const ItemStoreKey& store, CostumeCategoryType category);
    // Until the next start.
    void SetCheck(CostumeItemKey key) { _notCheckedCostumeItems.erase(key); }
    void Dispose() override { _scheduler.CancelAll(); }

private:
    using Tab = std::pair<ItemStoreKey, CostumeCategoryType>;

    void Add(const ItemStoreInfo& store, CostumeCategoryType category);
    std::vector<CostumeItemKey> GetAllCostumeItems(const Tab& tab) const;

    CheckedCostumeShopTabRegistry& _checkedCostumeShopTabRegistry;
    SubScheduler _scheduler;
    const CostumeStoreReader& _reader;
    std::vector<std::pair<Tab, Owned<Framework::RedDotFlag>>> _redDotFlags;
    std::unordered_set<CostumeItemKey> _notCheckedCostumeItems;
};

}
