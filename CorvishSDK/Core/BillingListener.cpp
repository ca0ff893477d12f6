#include "CorvishSDK/Core/BillingListener.h"

#include "Engine/Records/Json.h"

namespace Nimb::CorvishSDK {

void InappOfferDetails::Describe(Record<InappOfferDetails>& record) {
    record.Field("price", &InappOfferDetails::price);
    record.Field("priceAmountMicros", &InappOfferDetails::priceAmountMicros);
    record.Field("priceCurrencyCode", &InappOfferDetails::priceCurrencyCode);
}

void PricingPhase::Describe(Record<PricingPhase>& record) {
    record.Field("billingCycleCount", &PricingPhase::billingCycleCount);
    record.Field("billingPeriod", &PricingPhase::billingPeriod);
    record.Field("price", &PricingPhase::price);
    record.Field("priceAmountMicros", &PricingPhase::priceAmountMicros);
    record.Field("priceCurrencyCode", &PricingPhase::priceCurrencyCode);
    record.Field("recurrenceMode", &PricingPhase::recurrenceMode);
}

void SubsOfferDetails::Describe(Record<SubsOfferDetails>& record) {
    record.Field("basePlanId", &SubsOfferDetails::basePlanId);
    record.Field("offerId", &SubsOfferDetails::offerId);
    record.Field("offerTags", &SubsOfferDetails::offerTags);
    record.Field("offerToken", &SubsOfferDetails::offerToken);
    record.Field("pricingPhases", &SubsOfferDetails::pricingPhases);
}

void ProductDetails::Describe(Record<ProductDetails>& record) {
    record.Field("productId", &ProductDetails::productId);
    record.Field("type", &ProductDetails::type);
    record.Field("title", &ProductDetails::title);
    record.Field("description", &ProductDetails::description);
    record.Field("inappOfferDetails", &ProductDetails::inappOfferDetails);
    record.Field("subsOfferDetails", &ProductDetails::subsOfferDetails);
}

void PayLoad::Describe(Record<PayLoad>& record) {
    record.Field("json", &PayLoad::json);
    record.Field("signature", &PayLoad::signature);
}

void Purchase::Describe(Record<Purchase>& record) {
    record.Field("orderId", &Purchase::orderId);
    record.Field("packageName", &Purchase::packageName);
    record.Field("productId", &Purchase::productId);
    record.Field("purchaseTime", &Purchase::purchaseTime);
    record.Field("purchaseState", &Purchase::purchaseState);
    record.Field("purchaseToken", &Purchase::purchaseToken);
    record.Field("autoRenewing", &Purchase::autoRenewing);
    record.Field("acknowledged", &Purchase::acknowledged);
    record.Field("quantity", &Purchase::quantity);
    record.Field("obfuscatedAccountId", &Purchase::obfuscatedAccountId);
    record.Field("payload", &Purchase::payload);
}

}
