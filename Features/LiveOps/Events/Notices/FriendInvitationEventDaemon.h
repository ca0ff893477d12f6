#pragma once

#include "Engine/Core/Event.h"
#include "Engine/Injection/Hooks.h"
#include "Engine/Injection/TypeKey.h"
#include "Engine/Tasks/Task.h"
#include "Features/LiveOps/Events/Fwd.h"

namespace Nimb::Network {
struct ISocialApi;
}

namespace Nimb::Game {

// Asks how many friends have come by the player's invitation: at the start, and whenever he looks at events.
class FriendInvitationEventDaemon : public Object, public IDisposable {
public:
    using Interfaces = Types<IDisposable>;

    FriendInvitationEventDaemon(Network::ISocialApi& socialApi, Transactor& transactor, GameEventBus& gameEvents);

    void Refresh() { RefreshAsync(); }
    Task<> RefreshAsync();
    void Dispose() override { _opening.Dispose(); }

private:
    Network::ISocialApi& _socialApi;
    Transactor& _transactor;
    Subscription _opening;
};

}
