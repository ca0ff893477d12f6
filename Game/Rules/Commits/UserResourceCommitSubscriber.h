#pragma once

#include "Engine/Core/Event.h"
#include "Engine/Injection/Hooks.h"
#include "Engine/Injection/TypeKey.h"
#include "Game/Rules/Fwd.h"

namespace Nimb::Game {

// Lets the interface show what a transaction has changed, unless the change shall fly there first.
class UserResourceCommitSubscriber : public Object, public IDisposable {
public:
    using Interfaces = Types<IDisposable>;

    UserResourceCommitSubscriber(TransactionNotifier& notifier, DisplayRecordValue& display, SignalBus& signalBus);
    void Dispose() override { _subscriptions.Dispose(); }

private:
    Subscriptions _subscriptions;
};

}
