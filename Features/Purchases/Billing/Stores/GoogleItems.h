#pragma once

#include "CorvishSDK/Core/BillingListener.h"
#include "Features/Purchases/Billing/Products.h"

namespace Nimb::Billing::GoogleItems {

inline constexpr const char *Once = "inapp", *Subscribed = "subs";
// Paid, or still to be paid.
inline constexpr int Purchased = 1, Pending = 2;

// What the store says of a product, and of its purchase if there is one.
StoreItem Make(const ProductDefinition& definition, const ProductDetails& details, const Purchase* purchase);

}
