/*
 * Converts Google Play's details and purchases into the game's StoreItem. Make looks at the type
 * and builds either a subscription with its offers and their price phases, or a product with one
 * price. Either way the store's description goes in first, and transaction and receipt follow only
 * if a purchase is given. Nothing is stored between calls.
 */
#include "Features/Purchases/Billing/Stores/GoogleItems.h"

#include "Engine/Records/Json.h"

namespace Nimb::Billing::GoogleItems {

namespace {

// Some orders have no number.
const std::string& IdOf(const Purchase& purchase) {
    // Order "A1" with token "T9" gives "A1"; with an empty order it gives "T9". The result is a
    // reference into the purchase and must not outlive it.
    return purchase.orderId.empty() ? purchase.purchaseToken : purchase.orderId;
}

std::string ReceiptOf(const Purchase& purchase) {
    return WriteReceipt("playstore", IdOf(purchase), Json::Write(purchase.payload));
}

Product MakeProduct(const ProductDefinition& definition, const ProductDetails& details, const Purchase* purchase) {
    // Micros are millionths of the currency unit, so 1990000 stands for 1.99.
    Product product{.definition = definition,
                    .isoCurrencyCode = details.inappOfferDetails.priceCurrencyCode,
                    .price = PriceOfMicros(details.inappOfferDetails.priceAmountMicros),
                    .priceString = details.inappOfferDetails.price};
    if (!purchase) return product;
    product.transactionID = IdOf(*purchase);
    product.receipt = ReceiptOf(*purchase);
    return product;
}

GoogleOfferDetail MakeOffer(const SubsOfferDetails& details) {
    GoogleOfferDetail offer{details.basePlanId, details.offerId, details.offerTags, details.offerToken, {}};
    // One offer may have several phases, such as a free trial and then the full price, so their
    // order is kept.
    for (const PricingPhase& phase : details.pricingPhases) {
        offer.prices.push_back({.price = PriceOfMicros(phase.priceAmountMicros),
                                .priceString = phase.price,
                                .isoCurrencyCode = phase.priceCurrencyCode,
                                .period = phase.billingPeriod,
                                .cycleCount = phase.billingCycleCount,
                                .recurrenceMode = static_cast<RecurrenceMode>(phase.recurrenceMode)});
    }
    return offer;
}

Subscription MakeSubscription(const ProductDefinition& definition, const ProductDetails& details,
                              const Purchase* purchase) {
    Subscription subscription{.definition = definition};
    for (const SubsOfferDetails& offer : details.subsOfferDetails) {
        subscription.googleOfferDetails.push_back(MakeOffer(offer));
    }
    if (!purchase) return subscription;
    // Holding a purchase is not enough: one that is not yet acknowledged gets transaction and
    // receipt, but does not count as subscribed.
    subscription.isSubscribed = purchase->acknowledged;
    // The order number is taken as it is, even if empty, and the token has its own field. Only the
    // receipt falls back on the token.
    subscription.transactionID = purchase->orderId;
    subscription.originalTransactionID = purchase->purchaseToken;
    subscription.receipt = ReceiptOf(*purchase);
    return subscription;
}

}

StoreItem Make(const ProductDefinition& definition, const ProductDetails& details, const Purchase* purchase) {
    // Every type other than Subscribed is made into a product, so Once is not tested.
    if (details.type == Subscribed) return MakeSubscription(definition, details, purchase);
    return MakeProduct(definition, details, purchase);
}

}
