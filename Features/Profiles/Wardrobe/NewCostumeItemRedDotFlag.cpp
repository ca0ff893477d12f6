/*
 * Keeps a red dot flag on while the registry of new costume items holds any. The registry is
 * checked against the inventory first, and the flag is worked out anew after each of the two
 * costume commands and after each removal.
 */
#include "Features/Profiles/Wardrobe/NewCostumeItemRedDotFlag.h"

#include "Model/Records/Items/Inventories.h"
#include "Model/Transactions/Commands/InventoryCommands.h"
#include "Model/Transactions/TransactionNotifier.h"

namespace Nimb::Game {

NewCostumeItemRedDotFlag::NewCostumeItemRedDotFlag(NewCostumeItemRegistry& newCostumeItemRegistry,
                                                   const Model::CostumeItemInventory& inventory,
                                                   TransactionNotifier& transactionNotifier)
    : _newCostumeItemRegistry(newCostumeItemRegistry) {
    _newCostumeItemRegistry.VerifyData([&](CostumeItemKey key) { return inventory.HasItem(key); });
    _subscriptions += transactionNotifier.Subscribe<UpdateCostumeItemAmountCommand>([this] { UpdateCostumeItem(); });
    _subscriptions += transactionNotifier.Subscribe<UpdateCostumeItemListCommand>([this] { UpdateCostumeItem(); });
    UpdateCostumeItem();
}

void NewCostumeItemRedDotFlag::UpdateCostumeItem(Framework::RedDotNotify notify) {
    SetValueAndNotify(_newCostumeItemRegistry.Any(), notify);
}

void NewCostumeItemRedDotFlag::Remove(CostumeItemKey key) {
    _newCostumeItemRegistry.TryRemove(key);
    UpdateCostumeItem();
}

void NewCostumeItemRedDotFlag::Remove(std::span<const CostumeItemKey> keys) {
    for (const CostumeItemKey key : keys) _newCostumeItemRegistry.TryRemove(key);
    // With three new items and two of them removed, Any() stays true, so IfChanged would tell
    // nobody, though a dot for one category may have to go out.
    UpdateCostumeItem(Framework::RedDotNotify::Always);
}

}
