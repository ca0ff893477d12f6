/*
 * Starts purchases and subscriptions at the store and hands the outcome to the caller. AskStore
 * opens a wait that the store's callbacks end through HearStore, and whoever asks meanwhile shares
 * it. BuyAsync is the common path: it guards the screen, asks the store again if its list is out
 * of date, looks for a remaining transaction, registers with _purchases and only then begins. The
 * answer to the purchase itself comes back through _purchases.
 */
#include "Features/Purchases/InAppPurchaseService.h"

#include "Base/Time/ClockUtils.h"
#include "Base/Types/DebugLogger.h"
#include "Features/Purchases/Billing/BillingManager.h"
#include "Features/Purchases/SoldProducts.h"
#include "Features/Purchases/SubscriptionOffers.h"
#include "Framework/System/Gates/InputIgnoreFlag.h"
#include "Framework/System/IFeatureLock.h"
#include "Framework/System/Scenes/MainSceneParts.h"
#include "Game/Interruptions/InterruptionLock.h"

namespace Nimb::Game {

namespace {
constexpr DebugLogger purchaseLogger("InAppPurchaseService");
}

InAppPurchaseService::InAppPurchaseService(Billing::BillingManager& store, const CashShopScriptRecord& script,
                                           const VeskPassPeriodTable& passes, const IClock& clock,
                                           const TextRepo& texts, const Framework::IFeatureLock& featureLock,
                                           Framework::InputIgnoreFlag& inputIgnoreFlag,
                                           Framework::ILoadingFlag& loadingFlag, InterruptionLock& interruptionLock,
                                           InterruptionManager& interruptions, All<IInAppPurchaseHandler> handlers,
                                           All<IInAppSubscriptionHandler> subscriptionHandlers)
    : _store(store),
      _script(script),
      _passes(passes),
      _clock(clock),
      _texts(texts),
      _featureLock(featureLock),
      _inputIgnoreFlag(inputIgnoreFlag),
      _loadingFlag(loadingFlag),
      _interruptionLock(interruptionLock),
      _handlers(std::move(handlers)),
      _subscriptionHandlers(std::move(subscriptionHandlers)),
      _purchases(loadingFlag, interruptions) {
    AskStore();
}

Task<> InAppPurchaseService::AskStore() {
    if (_storeAnswer) return _storeAnswer->GetTask();
    // Made before the store is called, because HearStore may run inside that call and empty
    // _storeAnswer. The local copy stays good for the return.
    const Task<> answer = _storeAnswer.emplace().GetTask();
    // At first it still speaks to the last scene, and it may never have started.
    const bool isListening = std::exchange(_isListening, true);
    try {
        const auto products = ListSoldProducts(_script, _passes, ClockUtils::Now(_clock));
        // Restore is enough only when this object is already the listener and the list is
        // unchanged. The first call, or one after a new pass has joined the list, goes through
        // Initialize.
        isListening&& _store.isSelling(products) ? _store.Restore() : _store.Initialize(*this, products);
    } catch (const std::exception&) {
        purchaseLogger.Error("BillingManager 초기화 실패.");
        purchaseLogger.Exception(std::current_exception());
        HearStore();
    }
    return answer;
}

void InAppPurchaseService::HearStore() {
    // Emptied before the result is set, so that a waiter who asks again at once opens a new wait
    // and does not get the ended one.
    auto answer = std::exchange(_storeAnswer, std::nullopt);
    if (answer) answer->SetResult();
}

Task<> InAppPurchaseService::RestoreAsync() {
    const Object restore;
    const Engine::Subscription uninterrupted = _interruptionLock.BeginForceLockScope(restore);
    const Framework::InputIgnoreFlagScope ignored(_inputIgnoreFlag, restore);
    const Framework::LoadingFlagScope loading(_loadingFlag);
    co_await AskStore();
}

Task<InAppPurchaseResultInfo> InAppPurchaseService::PurchaseAsync(std::string productId) {
    if (_featureLock.IsLocked(FeatureType::InAppPurchase)) {
        return Task<Result>::FromResult(Result::UnknownFailed(productId));
    }
    return BuyAsync(productId, [this, productId] {
        // Looked up only when begin runs, after any wait for the store, so a product from a new
        // list is found.
        if (!_store.GetProductWithID(productId)) return false;
        _store.Purchase(productId);
        return true;
    });
}

Task<InAppPurchaseResultInfo> InAppPurchaseService::SubscribeAsync(std::string subscriptionId) {
    return BuyAsync(subscriptionId, [this, subscriptionId] {
        const auto* subscription = _store.GetSubscriptionWithID(subscriptionId);
        const auto* offer = subscription ? SubscriptionOffers::Choose(*subscription) : nullptr;
        if (!offer) return false;
        _store.Subscribe(subscriptionId, offer->offerToken);
        return true;
    });
}

Task<InAppPurchaseResultInfo> InAppPurchaseService::BuyAsync(std::string productId, std::function<bool()> begin) {
    // PurchaseContext takes an empty key to mean that nobody waits, so a purchase under it could
    // never be answered.
    if (productId.empty()) {
        purchaseLogger.Error("상품Key가 비어있습니다.");
        co_return Result::UnknownFailed(productId);
    }
    const Object purchase;
    const Engine::Subscription uninterrupted = _interruptionLock.BeginForceLockScope(purchase);
    const Framework::InputIgnoreFlagScope ignored(_inputIgnoreFlag, purchase);
    const Framework::LoadingFlagScope loading(_loadingFlag);
    // It may have been closed when the game began, or a new season has begun since, with a pass of its own.
    if (!_store.isSelling(ListSoldProducts(_script, _passes, ClockUtils::Now(_clock)))) co_await AskStore();
    // The remaining transaction is settled before anything new is bought. The restore is not
    // awaited; it holds scopes of its own.
    if (_store.isTransactionRemain(productId)) {
        RestoreAsync();
        co_return Result::TransactionRemained(productId);
    }
    // The answer may come at once.
    const Task<Result> answer = _purchases.ListenPurchasing(productId);
    // False means that the store was not asked and no callback will come, so the wait is ended
    // here. The await below finds its answer ready.
    if (!begin()) {
        purchaseLogger.Error("상품Key에 대한 정보가 없음: " + productId);
        _purchases.Answer(Result::UnknownFailed(productId));
    }
    const Result result = co_await answer;
    // For example, ExistingPurchasePending arrives as PurchaseError with NeedTryRestore true; the
    // caller gets TransactionRemain instead and a restore starts. A success or a cancellation by
    // the user passes unchanged.
    if (!result.ShouldTryRestore()) co_return result;
    RestoreAsync();
    co_return Result::TransactionRemained(productId);
}

std::string InAppPurchaseService::GetProductPrice(const std::string& storeSpecificId) const {
    const auto* product = _store.GetProductWithStoreSpecificID(storeSpecificId);
    return product && !product->priceString.empty() ? product->priceString : UnknownPrice;
}

SubscriptionBillingInfo InAppPurchaseService::GetSubscriptionBillingInfo(
    const std::string& storeSpecificId, const std::optional<std::string>& fallbackIntroductoryPeriod) const {
    return SubscriptionOffers::Describe(_store.GetSubscriptionWithStoreSpecificID(storeSpecificId),
                                        fallbackIntroductoryPeriod, _texts);
}

namespace {

void BindPurchases(Container& container) {
    container.BindSingle(Billing::BillingManager::Instance());
    // Eager, so that the constructor asks the store when the scene starts and not when somebody
    // first wants to buy.
    container.BindInterfacesSingle<InAppPurchaseService>().Eager();
}

const Framework::RegisterMainScenePart registeredPurchases("Purchases", &BindPurchases);

}

}
