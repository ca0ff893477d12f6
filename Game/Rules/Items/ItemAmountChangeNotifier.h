#pragma once

#include "Base/Records/ItemKey.h"
#include "Engine/Core/Event.h"
#include "Engine/Injection/Hooks.h"
#include "Engine/Injection/TypeKey.h"
#include "Game/Rules/Fwd.h"

namespace Nimb::Game {

// Tells how much the player has of an item, whenever a transaction says so, even when it is as much as before.
class ItemAmountChangeNotifier : public Object, public IDisposable {
public:
    using Interfaces = Types<IDisposable>;
    using Callback = std::function<void(std::int64_t)>;

    explicit ItemAmountChangeNotifier(TransactionNotifier& notifier);

    // Free and paid parts of a currency count as the whole.
    Subscription Subscribe(const ItemKey& item, Callback callback);
    void Dispose() override { _subscriptions.Dispose(); }

private:
    void Notify(const ItemKey& item, std::int64_t amount);
    template <class Command>
    void Follow(TransactionNotifier& notifier, ItemCurrencyType currency);
    template <class Command, class Read>
    void FollowAll(TransactionNotifier& notifier, Read read);

    std::unordered_map<ItemKey, Event<std::int64_t>> _subscribers;
    Subscriptions _subscriptions;
};

}
