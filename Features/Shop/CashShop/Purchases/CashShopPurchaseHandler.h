/*
 * Declares one handler behind two interfaces, one for merchandise and one for subscriptions. Their
 * methods share a name and differ in the type of the key.
 */
#pragma once

#include "Engine/Injection/TypeKey.h"
#include "Features/Purchases/IInAppPurchaseHandler.h"
#include "Features/Shop/Fwd.h"

namespace Nimb::Game {

// Has the game server give the player what he has paid for in the cash shop.
class CashShopPurchaseHandler : public Object, public IInAppPurchaseHandler, public IInAppSubscriptionHandler {
public:
    using Interfaces = Types<IInAppPurchaseHandler, IInAppSubscriptionHandler>;

    CashShopPurchaseHandler(const CashShopScriptRecord& script, Network::ICashShopApi& cashShopApi,
                            Transactor& transactor)
        : _script(script), _cashShopApi(cashShopApi), _transactor(transactor) {}

    // Answers nothing when the script has no kind for the key. A refusal by the server still
    // answers a result.
    Task<std::optional<PurchaseHandleResult>> TryHandlePurchaseAsync(MerchandiseKey key,
                                                                     Network::StorePurchase purchase) override;
    // Always answers a value: Success with IsRenewal, or Error with IsForceConsume.
    Task<std::optional<SubscriptionHandleResult>> TryHandlePurchaseAsync(MerchandiseMembershipKey key,
                                                                         Network::StorePurchase purchase) override;

private:
    // These are references that the coroutines use after they resume, so what they name must
    // outlive each running purchase.
    const CashShopScriptRecord& _script;
    Network::ICashShopApi& _cashShopApi;
    Transactor& _transactor;
};

}
