#pragma once

#include <optional>

#include "CorvishSDK/Telemetry/Breadcrumb.h"
#include "Features/Purchases/Billing/Products.h"

// What the log service hears of purchases.
namespace Nimb::Billing::BillingEvents {

using Breadcrumb::Properties;

// Of an event such as "inAppPurchaseFailed". All are there, also for what the store does not know.
Properties Describe(const Product* product);
Properties Describe(const Subscription* subscription);
// Both kinds have the same events under names of their own.
inline std::string NameFor(const Product*, const char* event) { return std::string("inAppPurchase") + event; }
inline std::string NameFor(const Subscription*, const char* event) { return std::string("subscribe") + event; }

void Track(const std::string& name, Properties properties);
void Trace(std::string_view operation, const std::string& parameter = {});
// An error unless its text is empty.
void Note(const std::string& message, Properties fields, std::string_view error = {});
// Tells through which campaign the buyer came.
void Attribute(const Product& product);
void Attribute(const Subscription& subscription);

}
