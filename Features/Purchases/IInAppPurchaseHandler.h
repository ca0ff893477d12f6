#pragma once

#include "Base/Types/ShopKeys.h"
#include "Engine/Tasks/Task.h"
#include "Features/Purchases/PurchaseResults.h"

// Whoever sells something for money binds a handler, which sends the receipts to the game server. All are asked in the
// order of their bindings, and the first that answers decides:
//     container.BindInterfacesSingle<CashShopPurchaseHandler>();
namespace Nimb::Game {

struct PurchaseHandleResult {
    Game::ProductType ProductType = Game::ProductType::Unknown;
    // What the game server gave, already committed. Nothing when it refused.
    std::optional<ItemUpdateCommitResult> Reward = {};
    // The name of its error.
    std::string Error = {};
    // The receipt is worth nothing any more, so the store is to forget the purchase. Otherwise it comes again.
    bool IsForceConsume = false;
};

struct SubscriptionHandleResult {
    bool Success = false;
    bool IsRenewal = false;
    std::string Error = {};
    bool IsForceConsume = false;
};

struct IInAppPurchaseHandler {
    virtual ~IInAppPurchaseHandler() = default;
    // Nothing for what somebody else sells.
    virtual Task<std::optional<PurchaseHandleResult>> TryHandlePurchaseAsync(MerchandiseKey key,
                                                                             Network::StorePurchase purchase) = 0;
};

struct IInAppSubscriptionHandler {
    virtual ~IInAppSubscriptionHandler() = default;
    virtual Task<std::optional<SubscriptionHandleResult>> TryHandlePurchaseAsync(MerchandiseMembershipKey key,
                                                                                 Network::StorePurchase purchase) = 0;
};

}
