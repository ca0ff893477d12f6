/*
 * Keeps the red dot in step with the registry of new backgrounds, by asking it again after each
 * inventory command that can change it.
 */
#include "Features/Profiles/Own/Card/NewProfileCardBackgroundRedDotFlag.h"

#include "Model/Transactions/Commands/InventoryCommands.h"
#include "Model/Transactions/TransactionNotifier.h"

namespace Nimb::Game {

NewProfileCardBackgroundRedDotFlag::NewProfileCardBackgroundRedDotFlag(NewProfileCardBackgroundItemRegistry& registry,
                                                                       TransactionNotifier& notifier)
    : _registry(registry) {
    _subscriptions += notifier.Subscribe<UpdateProfileCardBackgroundItemAmountCommand>([this] { Refresh(); });
    _subscriptions += notifier.Subscribe<UpdateProfileCardBackgroundItemListCommand>([this] { Refresh(); });
    // Commands tell only of later changes, so the first value is read here.
    Refresh();
}

void NewProfileCardBackgroundRedDotFlag::Resolve() {
    // Cleared before the refresh, which would otherwise still find marks.
    _registry.Clear();
    Refresh();
}

}
