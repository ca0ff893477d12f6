/*
 * Connects two flags for new things, one for functional items and one for special blocks, to the
 * transactions that change their inventories. Each constructor subscribes to commands that carry
 * keys and amounts and passes these to HandleItems in the base, then sets the flag and the cache
 * for the first time.
 */
#include "Features/Shop/Items/InventoryNewDotFlags.h"

#include "Model/Transactions/Commands/InventoryCommands.h"
#include "Model/Transactions/TransactionNotifier.h"

namespace Nimb::Game {

InventoryNewDotFlag::InventoryNewDotFlag(const FunctionalItemInventory& inventory,
                                         NewInventoryFunctionalItemRegistry& registry, TransactionNotifier& notifier)
    : NewDotFlagOfInventory(inventory, registry) {
    // One key and amount are wrapped as a list of one pair, so they take the same path as a whole
    // list.
    _subscriptions += notifier.Subscribe<UpdateFunctionalItemAmountCommand>(
        [this](const auto& command) { HandleItems(std::initializer_list{std::pair(command.Key, command.Amount)}); });
    _subscriptions += notifier.Subscribe<UpdateFunctionalItemListCommand>(
        [this](const auto& command) { HandleItems(command.Items); });
    _subscriptions += notifier.Subscribe<ReplaceFunctionalItemInventoryCommand>(
        [this](const auto& command) { HandleItems(command.Items); });
    // Fills the cache with what the player already has. With an empty cache, the first command
    // would take each listed item with an amount above zero for a new one.
    NotifyAndCacheClean();
}

BlockInventoryNewDotFlag::BlockInventoryNewDotFlag(const SpecialBlockInventory& inventory,
                                                   NewInventoryBlockRegistry& registry, TransactionNotifier& notifier)
    : NewDotFlagOfInventory(inventory, registry) {
    _subscriptions += notifier.Subscribe<UpdateSpecialBlockInventoryCommand>(
        [this](const auto& command) { HandleItems(command.Items); });
    _subscriptions += notifier.Subscribe<TryUpdateSpecialBlockCommand>(
        [this](const auto& command) { HandleItems(command.BlockKeyAndAmount); });
    _subscriptions += notifier.Subscribe<ReplaceSpecialBlockInventoryCommand>(
        [this](const auto& command) { HandleItems(command.Items); });
    _subscriptions += notifier.Subscribe<UpdateSpecialBlockItemAmountCommand>(
        [this](const auto& command) { HandleItems(std::initializer_list{std::pair(command.Key, command.Amount)}); });
    // Nothing here gives keys and amounts to compare, so the registry is left alone. The cache
    // takes the amounts as they now are, and the next command is compared with those.
    _subscriptions += notifier.Subscribe(TransactionType::ActivateAttractionBuilding,
                                         [this](const Transaction&) { NotifyAndCacheClean(); });
    NotifyAndCacheClean();
}

}
