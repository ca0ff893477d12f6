#pragma once

#include <optional>
#include <string>

#include "Features/Purchases/Fwd.h"
#include "Model/Transactions/ItemUpdateCommitResult.h"

// What became of a purchase for money.
namespace Nimb::Game {

enum class ProductType { Unknown, CashShopConsumable, VeskPass, CashShopMembership };

enum class IAPFailureReason {
    // It is the player's.
    None,
    // It was never tried, or nobody sells it.
    Unknown,
    UserCancelled,
    PurchaseError,
    // The game server does not accept the receipt.
    VerifyError,
    ConsumeError,
    AcknowledgeError,
    // The player pays later. It comes as a restored purchase then.
    Deferred,
    // The store has forgotten it, and the player got nothing for it now.
    ForceConsumed,
    RestoreButRenewed,
    // An earlier purchase comes first.
    TransactionRemain
};

// One purchase on its way.
struct InAppPurchaseContext {
    explicit InAppPurchaseContext(std::string productId) : ProductId(std::move(productId)) {}

    Game::ProductType ProductType = Game::ProductType::Unknown;
    // The key of the merchandise.
    std::string ProductId;
    // That of the store. Only known to whoever waits for the purchase.
    std::string TransactionId;
    // Nobody waits for it.
    bool IsRestore = false;
    bool IsRenewal = false;
    // The store is to forget it, although the player gets nothing.
    bool IsForceConsume = false;
    std::optional<ItemUpdateCommitResult> Reward;
};

struct InAppPurchaseResultInfo {
    struct StoreFailure {
        bool NeedTryRestore = false;
        bool IsCancelledByUser = false;
    };

    static InAppPurchaseResultInfo Succeeded(InAppPurchaseContext context, ItemUpdateCommitResult reward);
    static InAppPurchaseResultInfo SubscribeSucceeded(InAppPurchaseContext context);
    static InAppPurchaseResultInfo UnknownFailed(std::string productId);
    static InAppPurchaseResultInfo TransactionRemained(std::string productId);
    static InAppPurchaseResultInfo PurchaseFailed(InAppPurchaseContext context, StoreFailure failure);
    static InAppPurchaseResultInfo VerifyFailed(InAppPurchaseContext context, std::string error);
    static InAppPurchaseResultInfo ConsumeFailed(InAppPurchaseContext context);
    static InAppPurchaseResultInfo AcknowledgeFailed(InAppPurchaseContext context);
    static InAppPurchaseResultInfo Deferred(InAppPurchaseContext context);
    static InAppPurchaseResultInfo ForceConsumed(InAppPurchaseContext context);
    static InAppPurchaseResultInfo RestoreButRenewed(InAppPurchaseContext context);

    bool Success() const { return FailureReason == IAPFailureReason::None; }
    Game::ProductType ProductType() const { return Context.ProductType; }
    // The store still has something that the player has paid for.
    bool ShouldTryRestore() const { return !Success() && NeedTryRestore.value_or(false); }

    InAppPurchaseContext Context;
    // What the player got. A membership brings nothing by itself.
    std::optional<ItemUpdateCommitResult> Reward = {};
    // Only known when the store has failed.
    std::optional<bool> NeedTryRestore = {};
    // The name of the game server's error.
    std::string VerifyFailureReason = {};
    IAPFailureReason FailureReason = IAPFailureReason::Unknown;
};

}
