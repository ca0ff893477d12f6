/*
 * Passes a store purchase on to the game server and turns the answer into a result for the in-app
 * purchase code. The type of the key decides between merchandise and a subscription. Both ways go
 * through CommitAsync(), and a refusal becomes the name of the error together with a flag that
 * tells whether the receipt is worthless.
 */
#include "Features/Shop/CashShop/Purchases/CashShopPurchaseHandler.h"

#include "Engine/Core/EnumNames.h"
#include "Model/Records/Shops/CashShopScriptRecord.h"
#include "Model/Transactions/Transactor.h"
#include "Network/Player/CashShopApi.h"
#include "Protocol/Services/UserService.pb.h"

namespace Nimb::Game {

namespace {

// Such a receipt has been used already, or will never be worth anything.
bool IsWorthless(Network::BuyMerchandiseByCashError error) {
    using enum Network::BuyMerchandiseByCashError;
    // Any other error gives false, so a receipt that failed for another reason is not marked for
    // forced consumption.
    return error == SVR_ERROR_53815_ALREADY_COMPLETED_RECEIPT ||
           error == SVR_ERROR_53822_RECEIPT_BELONG_TO_OTHER_USER || error == SVR_ERROR_53823_ALREADY_CANCELED_RECEIPT;
}
// Subscriptions have an error enum of their own, with other cases that make a receipt worthless.
// The type of the error picks the overload.
bool IsWorthless(Network::BuySubscriptionByCashError error) {
    using enum Network::BuySubscriptionByCashError;
    return error == SVR_ERROR_53815_ALREADY_COMPLETED_RECEIPT ||
           error == SVR_ERROR_30007_SUBSCRIPTION_RECEIPT_ALREADY_ACTIVE_DIFFERENT_MID ||
           error == SVR_ERROR_30008_SUBSCRIPTION_RENEW_DIFFERENT_MID;
}

}

Task<std::optional<PurchaseHandleResult>> CashShopPurchaseHandler::TryHandlePurchaseAsync(
    MerchandiseKey key, Network::StorePurchase purchase) {
    const std::optional<MerchandiseKind> kind = _script.TryGetMerchandiseKind(key);
    // A key without a kind in the script ends here, before the server is asked. The caller can
    // tell this from a refusal, which is a result with Error set.
    if (!kind) co_return std::nullopt;
    const auto [answer, commits] =
        co_await CommitAsync(_transactor, _cashShopApi.BuyMerchandiseByCashAsync(*kind, key, std::move(purchase)));
    PurchaseHandleResult result{.ProductType = ProductType::CashShopConsumable};
    if (answer.Failed()) {
        result.Error = EnumName(*answer.TryGetError());
        // For example, SVR_ERROR_53815_ALREADY_COMPLETED_RECEIPT sets both Error and
        // IsForceConsume, while an error outside the list in IsWorthless() sets Error alone.
        result.IsForceConsume = IsWorthless(*answer.TryGetError());
    } else {
        // The response may be read only in this branch, as a failed answer carries an error in its
        // place.
        result.Reward = ItemUpdateCommitResult(answer.TryGetResponse()->rewardresult(), commits);
    }
    co_return result;
}

Task<std::optional<SubscriptionHandleResult>> CashShopPurchaseHandler::TryHandlePurchaseAsync(
    MerchandiseMembershipKey key, Network::StorePurchase purchase) {
    const auto [answer, commits] =
        co_await CommitAsync(_transactor, _cashShopApi.BuySubscriptionByCashAsync(key, std::move(purchase)));
    if (!answer.Failed()) {
        co_return SubscriptionHandleResult{.Success = true, .IsRenewal = answer.TryGetResponse()->isrenewal()};
    }
    co_return SubscriptionHandleResult{.Error = std::string(EnumName(*answer.TryGetError())),
                                       .IsForceConsume = IsWorthless(*answer.TryGetError())};
}

}
