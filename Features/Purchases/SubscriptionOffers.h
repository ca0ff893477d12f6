#pragma once

#include <optional>
#include <string>

#include "Features/Purchases/Billing/Products.h"
#include "Features/Purchases/IInAppPurchaseService.h"

namespace Nimb::Game::SubscriptionOffers {

// The first special offer, or else the first plan. Null when the store has none.
const Billing::GoogleOfferDetail* Choose(const Billing::Subscription& subscription);
// What the player pays in the end. Null when the store does not tell.
const Billing::PriceInfo* RegularPrice(const Billing::Subscription& subscription);
// The fallback is for offers that begin with the regular price.
SubscriptionBillingInfo Describe(const Billing::Subscription* subscription,
                                 const std::optional<std::string>& fallbackPeriod, const TextRepo& texts);

}
