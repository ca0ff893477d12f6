/*
 * Counts purchases in one map per store, which the first count for that store creates.
 */
#include "Model/Records/Shops/ItemStoreBuyCountRecord.h"

#include "Base/Collections/Dictionaries.h"

namespace Nimb::Model {

void ItemStoreBuyCountRecord::Update(ItemStoreKey store, ItemStoreSalePoolKey pool, int count) {
    // Listeners run before the count is stored, so inside the event GetCount still gives 0.
    if (_dict.TryAdd(store, {}).second) OnAddNewItemStoreKey(store);
    _dict[store].Set(pool, count);
}

bool ItemStoreBuyCountRecord::Contains(ItemStoreKey store, ItemStoreSalePoolKey pool) const {
    const auto* counts = _dict.Find(store);
    return counts && counts->ContainsKey(pool);
}

int ItemStoreBuyCountRecord::GetCount(ItemStoreKey store, ItemStoreSalePoolKey pool) const {
    const auto* counts = _dict.Find(store);
    return counts ? GetOrDefault(*counts, pool) : 0;
}

}
