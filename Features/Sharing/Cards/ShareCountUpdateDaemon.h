/*
 * Declares a service that listens for shares from its construction until Dispose and needs no
 * calls in between. It holds its services by reference, so they must outlive it. The game event
 * bus is needed only to subscribe and therefore has no member.
 */
#pragma once

#include "Engine/Core/Event.h"
#include "Engine/Injection/Hooks.h"
#include "Engine/Injection/TypeKey.h"
#include "Engine/Tasks/Task.h"
#include "Features/Sharing/Fwd.h"

namespace Nimb::Network {
struct ISocialApi;
}

namespace Nimb::Game {

// Tells the server whenever the player has shared something, which quests and events count.
class ShareCountUpdateDaemon : public Object, public IDisposable {
public:
    using Interfaces = Types<IDisposable>;

    ShareCountUpdateDaemon(Network::ISocialApi& socialApi, GameEventBus& gameEventBus, Transactor& transactor,
                           Framework::GlobalEventBus& globalEventBus);
    void Dispose() override { _subscriptions.Dispose(); }

private:
    Task<> CountProfileAsync();

    Network::ISocialApi& _socialApi;
    Transactor& _transactor;
    Framework::GlobalEventBus& _globalEventBus;
    Subscriptions _subscriptions;
};

}
