/*
 * Turns a store purchase of a pass into a request to the game server, commits the answer, and
 * reports either the reward or the error. A key that belongs to no pass period gives nullopt
 * before any request is made.
 */
#include "Features/LiveOps/Season/Pass/Purchases/ActivateVeskPassPurchaseHandler.h"

#include "Data/Tables/SeasonPass/VeskPassPeriodTable.h"
#include "Engine/Core/EnumNames.h"
#include "Model/Transactions/Transactor.h"
#include "Network/Player/CashShopApi.h"
#include "Network/Player/VeskPassApi.h"
#include "Protocol/Services/UserService.pb.h"

namespace Nimb::Game {

namespace {

// Such a receipt has been used already, or will never be worth anything.
bool IsWorthless(Network::BuyVeskPassByCashError error) {
    using enum Network::BuyVeskPassByCashError;
    // Only these three errors force the purchase to be consumed; after any other one
    // IsForceConsume is left alone.
    return error == SVR_ERROR_53815_ALREADY_COMPLETED_RECEIPT ||
           error == SVR_ERROR_53822_RECEIPT_BELONG_TO_OTHER_USER || error == SVR_ERROR_53823_ALREADY_CANCELED_RECEIPT;
}

}

Task<std::optional<PurchaseHandleResult>> ActivateVeskPassPurchaseHandler::TryHandlePurchaseAsync(
    MerchandiseKey key, Network::StorePurchase purchase) {
    const VeskPassPeriodInfo* period = _periods.TryGetVeskPassPeriodInfo(key);
    if (!period) co_return std::nullopt;
    const auto payment = Network::CashShopApi::MakeProtoCashShopPaymentInfo(purchase);
    const auto [answer, commits] = co_await CommitAsync(_transactor, _api.BuyVeskPassByCashAsync(period->Key, payment));
    PurchaseHandleResult result{.ProductType = ProductType::VeskPass};
    if (answer.Failed()) {
        // ActivateVeskPassService recognises verification errors by their EnumName text, so the
        // name has to be passed on in this form.
        result.Error = EnumName(*answer.TryGetError());
        result.IsForceConsume = IsWorthless(*answer.TryGetError());
    } else {
        result.Reward = ItemUpdateCommitResult(answer.TryGetResponse()->itemupdateresult(), commits);
    }
    co_return result;
}

}
