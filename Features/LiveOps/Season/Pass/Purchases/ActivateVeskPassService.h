#pragma once

#include <optional>
#include <string>

#include "Engine/Tasks/Task.h"
#include "Features/LiveOps/Season/Fwd.h"
#include "Model/Transactions/ItemUpdateCommitResult.h"

namespace Nimb::Game {

enum class ActivateVeskPassError {
    // The season is over.
    NotMatchedVeskPassKey,
    // And no other one has begun.
    NotExistVeskPassPeriod,
    // The player has not paid, or got nothing for it. He has heard of it.
    IAPFailure
};

// Either what the pass brought, or why it was not bought.
struct ActivateVeskPassResult {
    std::optional<ItemUpdateCommitResult> Reward = {};
    std::optional<ActivateVeskPassError> Error = {};

    bool Success() const { return Reward.has_value(); }
};

// Asks the store for the pass of a season.
class ActivateVeskPassService : public Object {
public:
    ActivateVeskPassService(IInAppPurchaseService& inAppPurchases, PurchaseFailurePopups& failures, const IClock& clock)
        : _inAppPurchases(inAppPurchases), _failures(failures), _clock(clock) {}

    std::string GetPrice(const VeskPassPeriodInfo& period) const;
    // The context is that of one visit to the popup.
    Task<ActivateVeskPassResult> ActivateAsync(const VeskPassPeriodInfo& period,
                                               std::shared_ptr<const VeskPassPurchaseLoggingContext> visit);

private:
    IInAppPurchaseService& _inAppPurchases;
    PurchaseFailurePopups& _failures;
    const IClock& _clock;
};

}
