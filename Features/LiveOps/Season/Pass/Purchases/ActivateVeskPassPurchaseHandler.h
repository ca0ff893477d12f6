/*
 * Declares the purchase handler for passes, which gives the container IInAppPurchaseHandler as its
 * interface.
 */
#pragma once

#include "Engine/Injection/TypeKey.h"
#include "Features/LiveOps/Season/Fwd.h"
#include "Features/Purchases/IInAppPurchaseHandler.h"

namespace Nimb::Game {

// Has the game server open the pass that the player has paid for.
class ActivateVeskPassPurchaseHandler : public Object, public IInAppPurchaseHandler {
public:
    using Interfaces = Types<IInAppPurchaseHandler>;

    ActivateVeskPassPurchaseHandler(const VeskPassPeriodTable& periods, Network::IVeskPassApi& api,
                                    Transactor& transactor)
        : _periods(periods), _api(api), _transactor(transactor) {}

    // Empty when the key belongs to no pass period; otherwise the result holds an error or a
    // reward.
    Task<std::optional<PurchaseHandleResult>> TryHandlePurchaseAsync(MerchandiseKey key,
                                                                     Network::StorePurchase purchase) override;

private:
    // None of the three is owned, so they must outlive the handler and any purchase still under
    // way.
    const VeskPassPeriodTable& _periods;
    Network::IVeskPassApi& _api;
    Transactor& _transactor;
};

}
