#pragma once

#include <functional>

#include "Engine/Core/Vector.h"
#include "Engine/Tasks/Cancellation.h"
#include "Engine/Tasks/Task.h"
#include "Features/Production/Fwd.h"

namespace Nimb::Network {
struct IBuildingManagementApi;
}

namespace Nimb::Game {

// Takes what the fountain has gathered to the player's purse.
class CoinFountainCollector : public Object {
public:
    CoinFountainCollector(Network::IBuildingManagementApi& api, Transactor& transactor, const WalletRecord& wallet,
                          GainFlow& gains)
        : _api(api), _transactor(transactor), _wallet(wallet), _gains(gains) {}

    // The coin pops with the answer, and the pieces leave from its place on the screen. Ends when they have arrived.
    Task<> CollectAsync(Handle<UIBlockPieceBubble> coin, std::function<Vector2()> getPlace, CancellationToken token);

private:
    Network::IBuildingManagementApi& _api;
    Transactor& _transactor;
    const WalletRecord& _wallet;
    GainFlow& _gains;
};

}
