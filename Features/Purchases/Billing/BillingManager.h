#pragma once

#include <functional>
#include <memory>
#include <optional>
#include <set>

#include "CorvishSDK/Core/State.h"
#include "Engine/Core/Object.h"
#include "Features/Purchases/Billing/IBillingListener.h"
#include "Features/Purchases/Billing/IBillingProvider.h"
#include "Features/Purchases/Billing/StoreRequest.h"

namespace Nimb::Billing {

enum class PurchaseState {
    NotInitialized,
    Ready,
    // The player stands in the store.
    Paying,
    // The game gives him what he has paid for, and the store hears of it.
    Processing
};

// Sells for money in the store of the device. What was paid and is not finished stands in the store alone: whenever
// nothing else goes on, the game hears of the next such purchase, until there is none.
class BillingManager : public IStoreListener {
public:
    using MakeProvider = std::function<std::unique_ptr<IBillingProvider>(IStoreListener& listener)>;

    explicit BillingManager(const MakeProvider& makeProvider = &MakeBillingProvider) : _provider(makeProvider(*this)) {}
    // The same for as long as the program runs.
    static BillingManager& Instance() { return State<BillingManager>(); }

    // Can be tried again after a failure, and when the game sells something else. A new listener takes the place of the
    // last one. One that is there already, with the same products, hears of a failure.
    void Initialize(IBillingListener& listener, const std::vector<ProductDefinition>& products);
    bool isInitialized() const;
    // Whether these are what the store was asked for.
    bool isSelling(const std::vector<ProductDefinition>& products) const;
    // The game has to finish an earlier purchase before the player can buy this one.
    bool isTransactionRemain(const std::string& id) const;

    // By the game's id or that of the store. Null for what the store does not sell.
    const Product* GetProductWithID(const std::string& id) const;
    const Product* GetProductWithStoreSpecificID(const std::string& storeId) const;
    const Subscription* GetSubscriptionWithID(const std::string& id) const;
    const Subscription* GetSubscriptionWithStoreSpecificID(const std::string& storeId) const;

    // With the game's id. The listener may hear of a failure before they return.
    void Purchase(const std::string& id);
    void Subscribe(const std::string& id, const std::string& offerToken);
    // With the store's id, once the player has what he paid for.
    void ConsumeProduct(const std::string& storeId);
    void AcknowledgeProduct(const std::string& storeId);
    // He could not get it. It comes again with the next restore, and is in nobody's way until then.
    void PendProduct();

    // Asks the store anew for what was paid. Ends with OnStoreRestoreCompleted or OnInitializeFailed.
    void Restore();
    // The same in a quiet moment, and once more when it fails.
    void Refresh();
    // Throws an InvalidOperationException for a store that has no such modes.
    void SetGalaxyStoreOperationMode(OperationMode mode);

private:
    using Id = std::string ProductDefinition::*;
    using Failure = std::optional<InitializeFailureReason>;
    using Fetched = std::function<void(Failure failure)>;

    void OnInitialized(std::vector<StoreItem> items) override;
    void OnInitializeFailed(InitializeFailureReason reason) override;
    void OnFetched(std::vector<StoreItem> items) override;
    void OnFetchFailed(InitializeFailureReason reason) override;
    void ProcessPurchase(StoreItem item) override;
    void OnPurchaseFailed(PurchaseFailureReason reason) override;
    void OnDeferred() override;
    void OnConsumeSucceeded() override;
    void OnConsumeFailed(ConsumeFailureReason reason) override;
    void OnAcknowledgeSucceeded() override;
    void OnAcknowledgeFailed(AcknowledgeFailureReason reason) override;

    void ForgetListener();
    const StoreItem* Find(Id id, const std::string& value) const;
    const StoreItem* FindUnfinished() const;
    void Replace(const StoreItem& item);
    void Fetch(Fetched then);
    void EndFetch(Failure failure);
    void AskForPurchases(int tries);

    template <class Item, class Start>
    void Pay(const std::string& id, Start start, const std::string& offerToken = {});
    std::optional<PurchaseFailureReason> RefuseToPay(const StoreItem* item, bool isOfKind) const;
    template <class Item>
    void TellFailure(const Item* item, PurchaseFailureReason reason);
    void Process(StoreItem item);
    void HandOverNext();

    // What is processed just now, unless nobody waits for the answer any more.
    template <class Item>
    std::optional<Item> TakeAnswered();
    template <class Call>
    void Conclude(Call call) {
        _current.reset();
        if (_state != PurchaseState::NotInitialized) _state = PurchaseState::Ready;
        Tell(call);
        HandOverNext();
    }
    template <class Call>
    void Tell(Call call) const {
        if (_listener) call(*_listener);
    }
    void Note(const std::string& message, std::string_view error = {}) const;
    void NoteStep(const std::string& step, const Subscription& subscription) const;

    const std::unique_ptr<IBillingProvider> _provider;
    Handle<IBillingListener> _listener;
    PurchaseState _state = PurchaseState::NotInitialized;
    // By the game's ids.
    std::vector<std::string> _asked;
    // All that the store sells, with what the player has bought.
    std::vector<StoreItem> _items;
    // What the player pays for or is about to get.
    std::optional<StoreItem> _current;
    // By this events know the attempt to buy it.
    std::string _preTransactionId;
    // Purchases that the game could not finish.
    std::set<std::string> _setAside;
    StoreRequest _request, _fetch;
    std::vector<Fetched> _waitingForFetch;
};

}
