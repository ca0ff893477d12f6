/*
 * Gathers how billing reports what happens: purchases become lists of properties, and events go to
 * the breadcrumbs, the log, the remote trace and AppsFlyer.
 */
#include "Features/Purchases/Billing/BillingEvents.h"

#include <fmt/format.h>

#include "CorvishSDK/Core/Log.h"
#include "CorvishSDK/Core/RemoteLoggingManager.h"
#include "Engine/Native/Ads/AppsFlyer.h"

namespace Nimb::Billing::BillingEvents {

Properties Describe(const Product* product) {
    // Null gives an empty Product, so the same keys are there in each event, with default values.
    const Product known = product ? *product : Product();
    return {{"productId", known.definition.googleID},
            {"revenue", known.price},
            {"currency", known.isoCurrencyCode},
            {"transactionId", known.transactionID},
            {"receipt", known.receipt}};
}

Properties Describe(const Subscription* subscription) {
    const Subscription known = subscription ? *subscription : Subscription();
    return {
        {"productId", known.definition.googleID}, {"transactionId", known.transactionID}, {"receipt", known.receipt}};
}

void Track(const std::string& name, Properties properties) {
    Breadcrumb::Track(Breadcrumb::Mid(), name, std::move(properties));
}

void Trace(std::string_view operation, const std::string& parameter) {
    RemoteLoggingManager::LogAPITrace("Billing", operation, parameter);
}

void Note(const std::string& message, Properties fields, std::string_view error) {
    if (error.empty()) {
        CorvishSDK::Log::W(message);
        return Breadcrumb::LogMessage(message, std::move(fields));
    }
    // The log gets the code within the text, the breadcrumb gets it as a field. With message
    // "Failed" and error "7" the log reads "Failed, error code : 7", while the breadcrumb keeps
    // "Failed" and adds errorCode 7.
    CorvishSDK::Log::W(fmt::format("{}, error code : {}", message, error));
    fields.Add("errorCode", std::string(error));
    Breadcrumb::LogError(message, std::move(fields));
}

void Attribute(const Product& product) {
    // The price is sent as text with seven decimals, so 1.5 becomes "1.5000000".
    AppsFlyer::sendEvent("af_purchase", {{"af_currency", product.isoCurrencyCode},
                                         {"af_revenue", fmt::format("{:.7f}", product.price)},
                                         {"af_content_id", product.definition.googleID},
                                         {"af_content_type", product.definition.category}});
}

// Unlike a product, a subscription is sent without revenue and currency.
void Attribute(const Subscription& subscription) {
    AppsFlyer::sendEvent("af_purchase", {{"af_content_id", subscription.definition.googleID},
                                         {"af_content_type", subscription.definition.category}});
}

}
