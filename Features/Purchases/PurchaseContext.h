#pragma once

#include <map>

#include "Engine/Tasks/Task.h"
#include "Features/Purchases/PurchaseResults.h"
#include "Framework/System/Gates/LoadingFlag.h"

namespace Nimb::Game {

// The purchases that are on their way, by the keys of the merchandise, and the one that a caller waits for.
class PurchaseContext {
public:
    PurchaseContext(Framework::ILoadingFlag& loadingFlag, InterruptionManager& interruptions)
        : _loadingFlag(loadingFlag), _interruptions(interruptions) {}

    // Whoever waited before is cancelled.
    Task<InAppPurchaseResultInfo> ListenPurchasing(std::string productId);
    // Empty when nobody waits.
    const std::string& PurchasingProductId() const { return _purchasingProductId; }
    // Tells whoever waits for it. What nobody waited for is announced, if the player got it.
    void Answer(InAppPurchaseResultInfo result);

    // The player sees that something goes on until it has ended.
    InAppPurchaseContext& BeginProcessingProduct(const std::string& productId);
    bool IsProcessing(const std::string& productId) const { return _contexts.contains(productId); }
    InAppPurchaseContext& GetProcessingContext(const std::string& productId, const std::string& transactionId);
    void EndProcessingProduct(const std::string& transactionId, InAppPurchaseResultInfo result);

private:
    struct Processing {
        Processing(const std::string& productId, Framework::ILoadingFlag& loadingFlag)
            : Context(productId), Loading(loadingFlag) {}
        InAppPurchaseContext Context;
        Framework::LoadingFlagScope Loading;
    };

    Framework::ILoadingFlag& _loadingFlag;
    InterruptionManager& _interruptions;
    std::map<std::string, Processing> _contexts;
    std::string _purchasingProductId;
    CompletionSource<InAppPurchaseResultInfo> _answer;
};

}
