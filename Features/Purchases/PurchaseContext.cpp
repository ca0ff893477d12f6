/*
 * Matches what the store reports with the one caller who may be waiting, and keeps a context for
 * each purchase under way. ListenPurchasing opens the wait and Answer closes it. Between
 * BeginProcessingProduct and EndProcessingProduct the context gathers what the handlers answered.
 */
#include "Features/Purchases/PurchaseContext.h"

#include "Base/Types/DebugLogger.h"
#include "Features/Purchases/PurchaseRestoredArgument.h"

namespace Nimb::Game {

namespace {
constexpr DebugLogger contextLogger("PurchaseContext");
}

Task<InAppPurchaseResultInfo> PurchaseContext::ListenPurchasing(std::string productId) {
    if (!_purchasingProductId.empty()) {
        contextLogger.Error("결제는 한 번에 하나의 상품만 이뤄져야 합니다. 현재 진행 중: " + _purchasingProductId +
                            ", 새로 시도됨: " + productId);
    }
    _purchasingProductId = std::move(productId);
    // The new wait is in place before the old one is cancelled, since that may run the old waiter
    // at once.
    auto former = std::exchange(_answer, {});
    const auto answer = _answer.GetTask();
    former.TrySetCancelled();
    return answer;
}

void PurchaseContext::Answer(InAppPurchaseResultInfo result) {
    // The key is empty when nobody waits, and a failure may carry an empty id too. Without the
    // first check the two would match; with it, such a failure is dropped.
    if (!_purchasingProductId.empty() && result.Context.ProductId == _purchasingProductId) {
        _purchasingProductId.clear();
        _answer.SetResult(std::move(result));
    } else if (result.Success()) {
        _interruptions.Reserve(InterruptionType::PurchaseRestored,
                               std::make_shared<PurchaseRestoredArgument>(std::move(result)));
    }
}

InAppPurchaseContext& PurchaseContext::BeginProcessingProduct(const std::string& productId) {
    const auto [entry, isNew] = _contexts.try_emplace(productId, productId, _loadingFlag);
    InAppPurchaseContext& context = entry->second.Context;
    context.IsRestore = productId != _purchasingProductId;
    return context;
}

InAppPurchaseContext& PurchaseContext::GetProcessingContext(const std::string& productId,
                                                            const std::string& transactionId) {
    const auto found = _contexts.find(productId);
    if (found != _contexts.end()) return found->second.Context;
    contextLogger.Error("결제 Context가 존재하지 않습니다: " + productId + ", " + transactionId);
    return BeginProcessingProduct(productId);
}

void PurchaseContext::EndProcessingProduct(const std::string& transactionId, InAppPurchaseResultInfo result) {
    // Erased first, so that a waiter who buys the same product again at once does not find it
    // still processing.
    _contexts.erase(result.Context.ProductId);
    result.Context.TransactionId = transactionId;
    Answer(std::move(result));
}

}
