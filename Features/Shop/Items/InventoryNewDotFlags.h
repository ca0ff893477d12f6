/*
 * Keeps a flag that is on while a registry holds any key. HandleItems compares the amounts of a
 * command with the cached inventory to add or remove keys, then NotifyAndCacheClean publishes the
 * flag and renews the cache. Code that removes a key from the registry itself must call
 * NotifyAndCacheClean afterwards, or the flag keeps its old value.
 */
#pragma once

#include "Data/Preferences/QueuedMarks.h"
#include "Engine/Injection/Hooks.h"
#include "Features/Shop/Fwd.h"
#include "Framework/System/Badges/RedDotFlag.h"
#include "Model/Records/Items/Inventories.h"

// Marks what the player has received and not looked at. On while there is any.
namespace Nimb::Game {

template <class Inventory, class Registry>
class NewDotFlagOfInventory : public Framework::RedDotFlag, public IDisposable {
public:
    using Interfaces = Types<IDisposable>;

    void NotifyAndCacheClean() {
        SetValueAndNotify(_registry.Any(), Framework::RedDotNotify::Always);
        // Renewed only after HandleItems has compared. Done earlier, the cache would hold the new
        // amounts and no rise could be seen.
        _cache = _inventory.Data();
    }
    void Dispose() override { _subscriptions.Dispose(); }

protected:
    NewDotFlagOfInventory(const Inventory& inventory, Registry& registry)
        : _inventory(inventory), _registry(registry) {}

    // Is told after the inventory has changed, while the cache still knows how it was.
    void HandleItems(const auto& items) {
        for (const auto& [key, amount] : items) {
            // Null when the key wasn't in the inventory before. From 3 to 5 adds the key, from 5
            // to 3 leaves the registry as it is, 0 removes the key, and a first amount of 1 adds
            // it.
            const int* before = _cache.Find(key);
            if (amount == 0) {
                _registry.Remove(key);
            } else if (!before || *before < amount) {
                _registry.TryAdd(key);
            }
        }
        // Flushed once for the whole list, not for each key.
        _registry.Flush();
        NotifyAndCacheClean();
    }

    Subscriptions _subscriptions;

private:
    // Held by reference, as is the registry, so both must outlive the flag.
    const Inventory& _inventory;
    Registry& _registry;
    typename Inventory::Items _cache;
};

class InventoryNewDotFlag : public NewDotFlagOfInventory<FunctionalItemInventory, NewInventoryFunctionalItemRegistry> {
public:
    InventoryNewDotFlag(const FunctionalItemInventory& inventory, NewInventoryFunctionalItemRegistry& registry,
                        TransactionNotifier& notifier);
};

class BlockInventoryNewDotFlag : public NewDotFlagOfInventory<SpecialBlockInventory, NewInventoryBlockRegistry> {
public:
    BlockInventoryNewDotFlag(const SpecialBlockInventory& inventory, NewInventoryBlockRegistry& registry,
                             TransactionNotifier& notifier);
};

}
