/*
 * Names the members by which each billing record is read and written. The lists nest:
 * ProductDetails holds InappOfferDetails and a list of SubsOfferDetails, which holds PricingPhase
 * entries, and Purchase holds a PayLoad, so the nested types need a Describe of their own. A
 * member added to a struct has to be added to its list here as well.
 */
#include "CorvishSDK/Core/BillingListener.h"

#include "Engine/Records/Json.h"

namespace Nimb::CorvishSDK {

void InappOfferDetails::Describe(Record<InappOfferDetails>& record) {
    using Self = InappOfferDetails;
    record.Fields<&Self::price, &Self::priceAmountMicros, &Self::priceCurrencyCode>();
}

void PricingPhase::Describe(Record<PricingPhase>& record) {
    using Self = PricingPhase;
    record.Fields<&Self::billingCycleCount, &Self::billingPeriod, &Self::price, &Self::priceAmountMicros,
                  &Self::priceCurrencyCode, &Self::recurrenceMode>();
}

void SubsOfferDetails::Describe(Record<SubsOfferDetails>& record) {
    using Self = SubsOfferDetails;
    record.Fields<&Self::basePlanId, &Self::offerId, &Self::offerTags, &Self::offerToken, &Self::pricingPhases>();
}

void ProductDetails::Describe(Record<ProductDetails>& record) {
    using Self = ProductDetails;
    record.Fields<&Self::productId, &Self::type, &Self::title, &Self::description, &Self::inappOfferDetails,
                  &Self::subsOfferDetails>();
}

void PayLoad::Describe(Record<PayLoad>& record) {
    using Self = PayLoad;
    record.Fields<&Self::json, &Self::signature>();
}

void Purchase::Describe(Record<Purchase>& record) {
    using Self = Purchase;
    record.Fields<&Self::orderId, &Self::packageName, &Self::productId, &Self::purchaseTime, &Self::purchaseState,
                  &Self::purchaseToken, &Self::autoRenewing, &Self::acknowledged, &Self::quantity,
                  &Self::obfuscatedAccountId, &Self::payload>();
}

}
