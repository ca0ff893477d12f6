/*
 * Takes a paid purchase from the store's callback to its end. VerifyAsync opens a context and
 * offers the receipt to the handlers; when one has given the goods or written the receipt off, the
 * product is consumed or the subscription acknowledged. The context then stays open until the
 * store answers, and that callback closes it with the result. A refusal, an exception or a
 * purchase that nobody handles closes it at once and leaves the purchase unfinished at the store.
 * Failed and deferred payments skip all this and go straight to PurchaseContext::Answer.
 */
#include "Base/Types/DebugLogger.h"
#include "Engine/Core/Log.h"
#include "Engine/Core/Text.h"
#include "Features/Purchases/Billing/BillingManager.h"
#include "Features/Purchases/InAppPurchaseService.h"
#include "Features/Purchases/SubscriptionOffers.h"
#include "Network/Player/CashShopApi.h"

// What the store says of purchases. A handler gives the player what he has paid for before the store hears that it is
// over.
namespace Nimb::Game {

namespace {

constexpr DebugLogger verificationLogger("InAppPurchaseService");

// Serves products and subscriptions alike, as both have these fields. The price comes separately
// because that of a subscription has to be looked up first.
Network::StorePurchase MakePurchase(const auto& item, double price, std::string currency, bool isRestore) {
    return {.ProductId = item.definition.googleID,
            .Receipt = item.receipt,
            .Price = NumberText(price),
            .CurrencyCode = std::move(currency),
            .Signature = item.signature,
            .TransactionId = item.transactionID,
            .IsRestore = isRestore};
}

// What the game server has given is the player's, whatever the store says.
InAppPurchaseResultInfo ResultOf(const InAppPurchaseContext& context) {
    return context.Reward ? InAppPurchaseResultInfo::Succeeded(context, *context.Reward)
                          : InAppPurchaseResultInfo::ConsumeFailed(context);
}
InAppPurchaseResultInfo ResultOfMembership(const InAppPurchaseContext& context) {
    return context.IsRenewal ? InAppPurchaseResultInfo::RestoreButRenewed(context)
                             : InAppPurchaseResultInfo::SubscribeSucceeded(context);
}

}

void InAppPurchaseService::Finish(const Billing::Product& product) {
    _store.ConsumeProduct(product.definition.googleID);
}
void InAppPurchaseService::Finish(const Billing::Subscription& subscription) {
    _store.AcknowledgeProduct(subscription.definition.googleID);
}

// The item is taken by value because the coroutine can go on after the store's callback has
// returned. No await lies between IsProcessing and BeginProcessingProduct, so a repeated report
// cannot slip in there.
template <class Item>
Task<> InAppPurchaseService::VerifyAsync(Item item) {
    const std::string id = item.definition.id;
    // The store may tell of it again meanwhile.
    if (_purchases.IsProcessing(id)) co_return;
    // The reference holds through the await, since entries of a std::map do not move when others
    // come or go.
    InAppPurchaseContext& context = _purchases.BeginProcessingProduct(id);
    std::optional<Result> failure;
    try {
        failure = co_await ProcessPurchaseHandler(item, context);
    } catch (const std::exception&) {
        Log::Exception(std::current_exception());
        // It is not known what became of the receipt, so the store must not be told that the
        // purchase is over.
        failure = Result::UnknownFailed(id);
    }
    // The context stays open here. The store's answer to the consumption or acknowledgement closes
    // it.
    if (!failure) co_return Finish(item);
    _store.PendProduct();
    _purchases.EndProcessingProduct(item.transactionID, *failure);
}

// Nobody awaits the task, so exceptions of the handlers have to end inside VerifyAsync.
void InAppPurchaseService::OnPurchaseSucceeded(const Billing::Product& product) { VerifyAsync(product); }
void InAppPurchaseService::OnSubscribeSucceeded(const Billing::Subscription& subscription) {
    VerifyAsync(subscription);
}

Task<std::optional<InAppPurchaseResultInfo>> InAppPurchaseService::ProcessPurchaseHandler(
    const Billing::Product& product, InAppPurchaseContext& context) {
    const auto purchase = MakePurchase(product, product.price, product.isoCurrencyCode, context.IsRestore);
    for (IInAppPurchaseHandler* handler : _handlers) {
        const auto answer = co_await handler->TryHandlePurchaseAsync(MerchandiseKey(context.ProductId), purchase);
        if (!answer) continue;
        context.ProductType = answer->ProductType;
        context.Reward = answer->Reward;
        // A reward outweighs the wish to consume: with both, this is false and the purchase ends
        // as Succeeded. With IsForceConsume alone it is true, and OnConsumeSucceeded makes it
        // ForceConsumed. With neither, the error goes back as VerifyFailed and no later handler is
        // asked.
        context.IsForceConsume = !answer->Reward && answer->IsForceConsume;
        if (answer->Reward || answer->IsForceConsume) co_return std::nullopt;
        co_return Result::VerifyFailed(context, answer->Error);
    }
    verificationLogger.Error("결제한 IAPCode에 해당하는 상품이 없습니다. IAPCode: " + context.ProductId);
    co_return Result::UnknownFailed(context.ProductId);
}

Task<std::optional<InAppPurchaseResultInfo>> InAppPurchaseService::ProcessPurchaseHandler(
    const Billing::Subscription& subscription, InAppPurchaseContext& context) {
    context.ProductType = ProductType::CashShopMembership;
    // Without a regular price the receipt still goes out, with the defaults of PriceInfo.
    const Billing::PriceInfo* known = SubscriptionOffers::RegularPrice(subscription);
    const Billing::PriceInfo price = known ? *known : Billing::PriceInfo();
    const auto purchase = MakePurchase(subscription, price.price, price.isoCurrencyCode, context.IsRestore);
    for (IInAppSubscriptionHandler* handler : _subscriptionHandlers) {
        const auto answer =
            co_await handler->TryHandlePurchaseAsync(MerchandiseMembershipKey(context.ProductId), purchase);
        if (!answer) continue;
        context.IsRenewal = answer->IsRenewal;
        context.IsForceConsume = !answer->Success && answer->IsForceConsume;
        if (answer->Success || answer->IsForceConsume) co_return std::nullopt;
        co_return Result::VerifyFailed(context, answer->Error);
    }
    verificationLogger.Error("결제한 IAPCode에 해당하는 상품이 없습니다. IAPCode: " + context.ProductId);
    co_return Result::UnknownFailed(context.ProductId);
}

void InAppPurchaseService::OnConsumeSucceeded(const Billing::Product& product) {
    const auto& context = _purchases.GetProcessingContext(product.definition.id, product.transactionID);
    // The result holds its own copy of the context, which it needs because EndProcessingProduct
    // erases the original.
    _purchases.EndProcessingProduct(product.transactionID,
                                    context.IsForceConsume ? Result::ForceConsumed(context) : ResultOf(context));
}

void InAppPurchaseService::OnConsumeFailed(const Billing::Product& product, Billing::ConsumeFailureReason) {
    const auto& context = _purchases.GetProcessingContext(product.definition.id, product.transactionID);
    // A committed reward counts as a success even though the consumption failed. Without one this
    // is ConsumeFailed, also when the receipt was written off.
    _purchases.EndProcessingProduct(product.transactionID, ResultOf(context));
}

void InAppPurchaseService::OnAcknowledgeSucceeded(const Billing::Subscription& subscription) {
    const auto& context = _purchases.GetProcessingContext(subscription.definition.id, subscription.transactionID);
    _purchases.EndProcessingProduct(subscription.transactionID, context.IsForceConsume ? Result::ForceConsumed(context)
                                                                                       : ResultOfMembership(context));
}

void InAppPurchaseService::OnAcknowledgeFailed(const Billing::Subscription& subscription,
                                               Billing::AcknowledgeFailureReason) {
    const auto& context = _purchases.GetProcessingContext(subscription.definition.id, subscription.transactionID);
    // The store is told again at the next start.
    _purchases.EndProcessingProduct(subscription.transactionID, context.IsForceConsume
                                                                    ? Result::AcknowledgeFailed(context)
                                                                    : ResultOfMembership(context));
}

// A product that the store does not know is the one that somebody waits for.
void InAppPurchaseService::TellFailure(const Billing::ProductDefinition* definition,
                                       Billing::PurchaseFailureReason reason) {
    using enum Billing::PurchaseFailureReason;
    const bool needsRestore =
        reason == ExistingPurchasePending || reason == NotCompletedTransaction || reason == TransactionRemained;
    const std::string id = definition ? definition->id : _purchases.PurchasingProductId();
    // The context is made only to carry the id. A failed payment has none under way that would
    // have to be closed.
    _purchases.Answer(Result::PurchaseFailed(
        InAppPurchaseContext(id), {.NeedTryRestore = needsRestore, .IsCancelledByUser = reason == UserCancelled}));
}

void InAppPurchaseService::OnPurchaseFailed(const Billing::Product* product, Billing::PurchaseFailureReason reason) {
    TellFailure(product ? &product->definition : nullptr, reason);
}
void InAppPurchaseService::OnSubscribeFailed(const Billing::Subscription* subscription,
                                             Billing::PurchaseFailureReason reason) {
    TellFailure(subscription ? &subscription->definition : nullptr, reason);
}
void InAppPurchaseService::OnDeferred(const Billing::Product& product) {
    // Answer and not EndProcessingProduct, as no context was opened. The caller is let go now; if
    // nobody waits for the product when the payment comes through, it counts as a restore.
    _purchases.Answer(Result::Deferred(InAppPurchaseContext(product.definition.id)));
}
void InAppPurchaseService::OnSubscribeDeferred(const Billing::Subscription& subscription) {
    _purchases.Answer(Result::Deferred(InAppPurchaseContext(subscription.definition.id)));
}

}
