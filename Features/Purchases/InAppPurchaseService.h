#pragma once

#include <functional>

#include "Engine/Injection/Argument.h"
#include "Engine/Injection/TypeKey.h"
#include "Features/Purchases/Billing/IBillingListener.h"
#include "Features/Purchases/IInAppPurchaseHandler.h"
#include "Features/Purchases/IInAppPurchaseService.h"
#include "Features/Purchases/PurchaseContext.h"
#include "Game/Openers/Screens.h"

namespace Nimb::Data {
class VeskPassPeriodTable;
}

namespace Nimb::Game {

// Stands between the store, the handlers and whoever sells. Whatever happens, each purchase that is waited for ends
// with one result, and what the player has paid for stays in the store until a handler has given it to him.
class InAppPurchaseService : public Object,
                             public IInAppPurchaseService,
                             public IPurchaseRestorer,
                             public Billing::IBillingListener {
public:
    using Interfaces = Types<IInAppPurchaseService, IPurchaseRestorer>;

    InAppPurchaseService(Billing::BillingManager& store, const CashShopScriptRecord& script,
                         const VeskPassPeriodTable& passes, const IClock& clock, const TextRepo& texts,
                         const Framework::IFeatureLock& featureLock, Framework::InputIgnoreFlag& inputIgnoreFlag,
                         Framework::ILoadingFlag& loadingFlag, InterruptionLock& interruptionLock,
                         InterruptionManager& interruptions, All<IInAppPurchaseHandler> handlers,
                         All<IInAppSubscriptionHandler> subscriptionHandlers);

    Task<> RestoreAsync() override;
    Task<InAppPurchaseResultInfo> PurchaseAsync(std::string productId) override;
    Task<InAppPurchaseResultInfo> SubscribeAsync(std::string subscriptionId) override;
    std::string GetProductPrice(const std::string& storeSpecificId) const override;
    SubscriptionBillingInfo GetSubscriptionBillingInfo(
        const std::string& storeSpecificId,
        const std::optional<std::string>& fallbackIntroductoryPeriod) const override;

private:
    using Result = InAppPurchaseResultInfo;

    void OnInitializeSucceeded() override { HearStore(); }
    void OnInitializeFailed(Billing::InitializeFailureReason) override { HearStore(); }
    void OnStoreRestoreCompleted() override { HearStore(); }
    void OnPurchaseSucceeded(const Billing::Product& product) override;
    void OnSubscribeSucceeded(const Billing::Subscription& subscription) override;
    void OnPurchaseFailed(const Billing::Product* product, Billing::PurchaseFailureReason reason) override;
    void OnSubscribeFailed(const Billing::Subscription* subscription, Billing::PurchaseFailureReason reason) override;
    void OnDeferred(const Billing::Product& product) override;
    void OnSubscribeDeferred(const Billing::Subscription& subscription) override;
    void OnConsumeSucceeded(const Billing::Product& product) override;
    void OnConsumeFailed(const Billing::Product& product, Billing::ConsumeFailureReason reason) override;
    void OnAcknowledgeSucceeded(const Billing::Subscription& subscription) override;
    void OnAcknowledgeFailed(const Billing::Subscription& subscription,
                             Billing::AcknowledgeFailureReason reason) override;

    // Ends when the store has told what it sells and what the player owns, or that it cannot.
    Task<> AskStore();
    void HearStore();
    // The function says whether it has asked the store for it.
    Task<Result> BuyAsync(std::string productId, std::function<bool()> begin);
    void TellFailure(const Billing::ProductDefinition* definition, Billing::PurchaseFailureReason reason);

    template <class Item>
    Task<> VerifyAsync(Item item);
    // Nothing once the store may hear that the purchase is over.
    Task<std::optional<Result>> ProcessPurchaseHandler(const Billing::Product& product, InAppPurchaseContext& context);
    Task<std::optional<Result>> ProcessPurchaseHandler(const Billing::Subscription& subscription,
                                                       InAppPurchaseContext& context);

    void Finish(const Billing::Product& product);
    void Finish(const Billing::Subscription& subscription);

    Billing::BillingManager& _store;
    const CashShopScriptRecord& _script;
    const VeskPassPeriodTable& _passes;
    const IClock& _clock;
    const TextRepo& _texts;
    const Framework::IFeatureLock& _featureLock;
    Framework::InputIgnoreFlag& _inputIgnoreFlag;
    Framework::ILoadingFlag& _loadingFlag;
    InterruptionLock& _interruptionLock;
    const All<IInAppPurchaseHandler> _handlers;
    const All<IInAppSubscriptionHandler> _subscriptionHandlers;
    PurchaseContext _purchases;
    // While somebody waits for the store.
    std::optional<CompletionSource<>> _storeAnswer;
    bool _isListening = false;
};

}
