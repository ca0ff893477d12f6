#pragma once

#include "Base/Types/ShopKeys.h"
#include "Engine/Core/Dictionary.h"
#include "Engine/Core/Event.h"
#include "Model/Records/Fwd.h"

namespace Nimb::Model {

// How often the player bought each thing of the item stores. A store is unknown until the server was asked for it.
class ItemStoreBuyCountRecord {
public:
    // With the first count of a store.
    Event<ItemStoreKey> OnAddNewItemStoreKey;

    void Update(ItemStoreKey store, ItemStoreSalePoolKey pool, int count);
    void ResetCount(ItemStoreKey store) { _dict.Remove(store); }

    bool Contains(ItemStoreKey store) const { return _dict.ContainsKey(store); }
    bool Contains(ItemStoreKey store, ItemStoreSalePoolKey pool) const;
    int GetCount(ItemStoreKey store, ItemStoreSalePoolKey pool) const;

private:
    Dictionary<ItemStoreKey, Dictionary<ItemStoreSalePoolKey, int>> _dict;
};

}
