/*
 * Settles the purchase held in _current. ConsumeProduct and AcknowledgeProduct ask the provider,
 * and its answer, a refusal or a timeout comes back through a method that starts with
 * TakeAnswered. A success updates _items, fetches the list anew and then calls Conclude, while a
 * failure puts the transaction into _setAside and calls Conclude at once. Conclude tells the
 * listener and hands over the next purchase.
 */
#include "Features/Purchases/Billing/BillingEvents.h"
#include "Features/Purchases/Billing/BillingManager.h"

// The player has what he paid for, or cannot get it. The store hears of it, and the next purchase has its turn.
namespace Nimb::Billing {

void BillingManager::ConsumeProduct(const std::string& storeId) {
    using enum ConsumeFailureReason;
    BillingEvents::Trace("ConsumeProduct()", "storeSpecificID : " + storeId);
    // Begun before the checks, because OnConsumeFailed reaches the listener only when TakeAnswered
    // can end a request.
    _request.Begin([this] { OnConsumeFailed(ServiceUnavailable); });
    if (!isInitialized()) return OnConsumeFailed(NotInitialized);
    const StoreItem* item = Find(&ProductDefinition::googleID, storeId);
    if (!item) return OnConsumeFailed(ProductNotExist);
    const auto* product = std::get_if<Product>(item);
    if (!product) return OnConsumeFailed(NotConsumable);
    if (!IsUnfinished(*item)) return OnConsumeFailed(TransactionNotExist);
    BillingEvents::Note("inAppPurchaseConsumed", BillingEvents::Describe(product));
    if (!_provider->ConsumeProduct(*product)) OnConsumeFailed(ProductNotExist);
}

void BillingManager::AcknowledgeProduct(const std::string& storeId) {
    using enum AcknowledgeFailureReason;
    _request.Begin([this] { OnAcknowledgeFailed(ServiceUnavailable); });
    if (!isInitialized()) return OnAcknowledgeFailed(NotInitialized);
    const StoreItem* item = Find(&ProductDefinition::googleID, storeId);
    if (!item) return OnAcknowledgeFailed(ProductNotExist);
    const auto* subscription = std::get_if<Subscription>(item);
    if (!subscription) return OnAcknowledgeFailed(InvalidProductType);
    NoteStep("AcknowledgeProduct", *subscription);
    if (subscription->transactionID.empty()) return OnAcknowledgeFailed(TransactionNotExist);
    if (!_provider->AcknowledgeProduct(*subscription)) OnAcknowledgeFailed(Unknown);
}

template <class Item>
std::optional<Item> BillingManager::TakeAnswered() {
    // A wrong kind is turned away before End, so an answer about a subscription does not stop the
    // wait for one about a product. The result is a copy, since Conclude empties _current before
    // the listener hears.
    const Item* item = _current ? std::get_if<Item>(&*_current) : nullptr;
    return item && _request.End() ? std::optional(*item) : std::nullopt;
}

// The listener hears of it even when the store does not tell its products any more.
void BillingManager::OnConsumeSucceeded() {
    const auto consumed = TakeAnswered<Product>();
    if (!consumed) return;
    for (const char* event : {"inAppPurchaseConsumeSucceeded", "inAppPurchase"}) {
        BillingEvents::Track(event, BillingEvents::Describe(&*consumed));
    }
    BillingEvents::Attribute(*consumed);
    Product forgotten = *consumed;
    // Without a transactionID IsUnfinished is false. When the fetch fails the old list stays, and
    // HandOverNext would otherwise hand over the same purchase again, so that the player could get
    // it twice. The listener still gets consumed, with its transaction.
    forgotten.transactionID = forgotten.receipt = "";
    Replace(forgotten);
    Fetch([this, consumed](Failure) {
        Conclude([&](IBillingListener& listener) { listener.OnConsumeSucceeded(*consumed); });
    });
}

void BillingManager::OnAcknowledgeSucceeded() {
    auto acknowledged = TakeAnswered<Subscription>();
    if (!acknowledged) return;
    BillingEvents::Track("subscribeAcknowledgeSucceeded", BillingEvents::Describe(&*acknowledged));
    BillingEvents::Attribute(*acknowledged);
    // The transactionID stays; this flag alone makes IsUnfinished false, also when the fetch
    // fails.
    acknowledged->isSubscribed = true;
    Replace(*acknowledged);
    Fetch([this, acknowledged](Failure) {
        Conclude([&](IBillingListener& listener) { listener.OnAcknowledgeSucceeded(*acknowledged); });
    });
}

void BillingManager::OnConsumeFailed(ConsumeFailureReason reason) {
    const auto product = TakeAnswered<Product>();
    if (!product) return;
    auto event = BillingEvents::Describe(&*product);
    event.Add("failureReason", ToCamelCase(reason));
    BillingEvents::Track("inAppPurchaseConsumeFailed", std::move(event));
    // Must come before Conclude, whose HandOverNext would otherwise find this same purchase again.
    // It comes back once OnInitialized or a successful restore empties _setAside.
    _setAside.insert(product->transactionID);
    Conclude([&](IBillingListener& listener) { listener.OnConsumeFailed(*product, reason); });
}

void BillingManager::OnAcknowledgeFailed(AcknowledgeFailureReason reason) {
    const auto subscription = TakeAnswered<Subscription>();
    if (!subscription) return;
    auto event = BillingEvents::Describe(&*subscription);
    event.Add("failureReason", ToCamelCase(reason));
    BillingEvents::Track("subscribeAcknowledgeFailed", std::move(event));
    _setAside.insert(subscription->transactionID);
    Conclude([&](IBillingListener& listener) { listener.OnAcknowledgeFailed(*subscription, reason); });
}

void BillingManager::PendProduct() {
    if (!_current) return;
    std::visit([](const auto& item) { BillingEvents::Track("inAppPurchasePended", BillingEvents::Describe(&item)); },
               *_current);
    _setAside.insert(TransactionOf(*_current));
    // The listener is told nothing, as the call is empty. The next purchase may be handed over
    // before PendProduct returns.
    Conclude([](IBillingListener&) {});
}

}
