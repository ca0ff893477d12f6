#include "CorvishSDK/Core/BillingListener.h"

#include "Engine/Records/Json.h"

namespace Nimb::CorvishSDK {

void InappOfferDetails::Describe(Record<InappOfferDetails>& record) {
    record.Field<&InappOfferDetails::price>();
    record.Field<&InappOfferDetails::priceAmountMicros>();
    record.Field<&InappOfferDetails::priceCurrencyCode>();
}

void PricingPhase::Describe(Record<PricingPhase>& record) {
    record.Field<&PricingPhase::billingCycleCount>();
    record.Field<&PricingPhase::billingPeriod>();
    record.Field<&PricingPhase::price>();
    record.Field<&PricingPhase::priceAmountMicros>();
    record.Field<&PricingPhase::priceCurrencyCode>();
    record.Field<&PricingPhase::recurrenceMode>();
}

void SubsOfferDetails::Describe(Record<SubsOfferDetails>& record) {
    record.Field<&SubsOfferDetails::basePlanId>();
    record.Field<&SubsOfferDetails::offerId>();
    record.Field<&SubsOfferDetails::offerTags>();
    record.Field<&SubsOfferDetails::offerToken>();
    record.Field<&SubsOfferDetails::pricingPhases>();
}

void ProductDetails::Describe(Record<ProductDetails>& record) {
    record.Field<&ProductDetails::productId>();
    record.Field<&ProductDetails::type>();
    record.Field<&ProductDetails::title>();
    record.Field<&ProductDetails::description>();
    record.Field<&ProductDetails::inappOfferDetails>();
    record.Field<&ProductDetails::subsOfferDetails>();
}

void PayLoad::Describe(Record<PayLoad>& record) {
    record.Field<&PayLoad::json>();
    record.Field<&PayLoad::signature>();
}

void Purchase::Describe(Record<Purchase>& record) {
    record.Field<&Purchase::orderId>();
    record.Field<&Purchase::packageName>();
    record.Field<&Purchase::productId>();
    record.Field<&Purchase::purchaseTime>();
    record.Field<&Purchase::purchaseState>();
    record.Field<&Purchase::purchaseToken>();
    record.Field<&Purchase::autoRenewing>();
    record.Field<&Purchase::acknowledged>();
    record.Field<&Purchase::quantity>();
    record.Field<&Purchase::obfuscatedAccountId>();
    record.Field<&Purchase::payload>();
}

}
