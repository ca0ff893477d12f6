/*
 * Holds the records in which products and purchases of the Google store reach the game, and the
 * interface through which they arrive. A listener gets products and purchases together after the
 * start and after a fetch, a single Purchase after buying or subscribing, and just the product's
 * id after consuming or acknowledging.
 */
#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "Engine/Records/Fwd.h"

// What the device's store tells the game.
namespace Nimb::CorvishSDK {

using namespace Engine;

struct InappOfferDetails {
    std::string price;
    // In millionths of the currency unit: 4990000 means 4.99. A 32-bit int would end near 2147
    // units.
    std::int64_t priceAmountMicros = 0;
    std::string priceCurrencyCode;

    static void Describe(Record<InappOfferDetails>& record);
};

struct PricingPhase {
    int billingCycleCount = 0;
    std::string billingPeriod, price;
    std::int64_t priceAmountMicros = 0;
    std::string priceCurrencyCode;
    int recurrenceMode = 0;

    static void Describe(Record<PricingPhase>& record);
};

struct SubsOfferDetails {
    std::string basePlanId, offerId;
    std::vector<std::string> offerTags;
    std::string offerToken;
    std::vector<PricingPhase> pricingPhases;

    static void Describe(Record<SubsOfferDetails>& record);
};

struct ProductDetails {
    std::string productId, type, title, description;
    // Held by value, so a product without such an offer still has one here, with empty texts and
    // an amount of 0.
    InappOfferDetails inappOfferDetails;
    std::vector<SubsOfferDetails> subsOfferDetails;

    static void Describe(Record<ProductDetails>& record);
};

struct PayLoad {
    std::string json, signature;

    static void Describe(Record<PayLoad>& record);
};

struct Purchase {
    std::string orderId, packageName, productId;
    // Play Billing counts milliseconds since 1970, which is too much for 32 bits.
    std::int64_t purchaseTime = 0;
    int purchaseState = 0;
    std::string purchaseToken;
    bool autoRenewing = false;
    bool acknowledged = false;
    int quantity = 0;
    std::string obfuscatedAccountId;
    PayLoad payload;

    static void Describe(Record<Purchase>& record);
};

// The result is the store's own code.
struct IGoogleInAppBillingListener {
    // Lets a listener be deleted through a pointer to this interface.
    virtual ~IGoogleInAppBillingListener() = default;

    // The lists come by reference; a listener that needs them after the call should copy them.
    virtual void OnInitializedFinished(bool success, int result, const std::vector<ProductDetails>& productDetails,
                                       const std::vector<Purchase>& purchases) = 0;
    virtual void OnPurchaseFinished(bool success, int result, const Purchase& purchase) = 0;
    virtual void OnPurchaseConsumeProductFinished(bool success, int result, const std::string& productId) = 0;
    virtual void OnSubscribeFinished(bool success, int result, const Purchase& purchase) = 0;
    virtual void OnAcknowledgeProductFinished(bool success, int result, const std::string& productId) = 0;
    virtual void OnFetchFinished(bool success, int result, const std::vector<ProductDetails>& productDetails,
                                 const std::vector<Purchase>& purchases) = 0;
};

}
