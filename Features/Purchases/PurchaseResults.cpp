/*
 * Builds the result for each way a purchase can end, so that the reason and the fields that belong
 * to it are set together. FailureReason is Unknown by default, so a success has to say None.
 */
#include "Features/Purchases/PurchaseResults.h"

namespace Nimb::Game {

using Result = InAppPurchaseResultInfo;

Result Result::Succeeded(InAppPurchaseContext context, ItemUpdateCommitResult reward) {
    return {.Context = std::move(context), .Reward = std::move(reward), .FailureReason = IAPFailureReason::None};
}

// Reward stays empty although Success is true, so it has to be checked before it is read.
Result Result::SubscribeSucceeded(InAppPurchaseContext context) {
    return {.Context = std::move(context), .FailureReason = IAPFailureReason::None};
}

// Only the id is known, and the reason stays at its default, Unknown.
Result Result::UnknownFailed(std::string productId) { return {.Context = InAppPurchaseContext(std::move(productId))}; }

// NeedTryRestore stays empty, so ShouldTryRestore is false. BuyAsync has already started the
// restore when it returns this.
Result Result::TransactionRemained(std::string productId) {
    return {.Context = InAppPurchaseContext(std::move(productId)),
            .FailureReason = IAPFailureReason::TransactionRemain};
}

Result Result::PurchaseFailed(InAppPurchaseContext context, StoreFailure failure) {
    // A failure of {true, false} gives PurchaseError with ShouldTryRestore true; {false, true}
    // gives UserCancelled with it false.
    return {
        .Context = std::move(context),
        .NeedTryRestore = failure.NeedTryRestore,
        .FailureReason = failure.IsCancelledByUser ? IAPFailureReason::UserCancelled : IAPFailureReason::PurchaseError};
}

Result Result::VerifyFailed(InAppPurchaseContext context, std::string error) {
    return {.Context = std::move(context),
            .VerifyFailureReason = std::move(error),
            .FailureReason = IAPFailureReason::VerifyError};
}

Result Result::ConsumeFailed(InAppPurchaseContext context) {
    return {.Context = std::move(context), .FailureReason = IAPFailureReason::ConsumeError};
}

Result Result::AcknowledgeFailed(InAppPurchaseContext context) {
    return {.Context = std::move(context), .FailureReason = IAPFailureReason::AcknowledgeError};
}

Result Result::Deferred(InAppPurchaseContext context) {
    return {.Context = std::move(context), .FailureReason = IAPFailureReason::Deferred};
}

Result Result::ForceConsumed(InAppPurchaseContext context) {
    return {.Context = std::move(context), .FailureReason = IAPFailureReason::ForceConsumed};
}

Result Result::RestoreButRenewed(InAppPurchaseContext context) {
    return {.Context = std::move(context), .FailureReason = IAPFailureReason::RestoreButRenewed};
}

}
