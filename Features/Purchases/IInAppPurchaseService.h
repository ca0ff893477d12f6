#pragma once

#include <optional>
#include <string>

#include "Engine/Tasks/Task.h"
#include "Features/Purchases/PurchaseResults.h"

namespace Nimb::Game {

struct SubscriptionBillingInfo {
    // "Pay after 7 days"
    std::string PayAfter;
    std::string Price;
};

// The one way to sell something for money. It shows the player no more than that he has to wait; callers tell him what
// the result means.
struct IInAppPurchaseService {
    virtual ~IInAppPurchaseService() = default;

    // As long as the store has told no price.
    static constexpr const char* UnknownPrice = "$$$$$";

    // Asks the store for what was paid and never arrived. An interruption announces it later.
    virtual Task<> RestoreAsync() = 0;
    // Both take the key of the merchandise.
    virtual Task<InAppPurchaseResultInfo> PurchaseAsync(std::string productId) = 0;
    virtual Task<InAppPurchaseResultInfo> SubscribeAsync(std::string subscriptionId) = 0;

    // These take the id by which the store knows it.
    virtual std::string GetProductPrice(const std::string& storeSpecificId) const = 0;
    // The period, such as "P7D", is for a store that tells of none.
    virtual SubscriptionBillingInfo GetSubscriptionBillingInfo(
        const std::string& storeSpecificId, const std::optional<std::string>& fallbackIntroductoryPeriod) const = 0;
};

}
