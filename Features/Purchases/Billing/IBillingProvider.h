#pragma once

#include "CorvishSDK/Core/StoreReasons.h"
#include "Features/Purchases/Billing/Products.h"

namespace Nimb::Billing {

// Hears what the store answers.
struct IStoreListener {
    virtual ~IStoreListener() = default;

    // With all that the store sells and the player has bought there.
    virtual void OnInitialized(std::vector<StoreItem> items) = 0;
    virtual void OnInitializeFailed(InitializeFailureReason reason) = 0;
    virtual void OnFetched(std::vector<StoreItem> items) = 0;
    virtual void OnFetchFailed(InitializeFailureReason reason) = 0;
    // Paid just now. Payments that were late come this way as well.
    virtual void ProcessPurchase(StoreItem item) = 0;
    virtual void OnPurchaseFailed(PurchaseFailureReason reason) = 0;
    virtual void OnDeferred() = 0;
    virtual void OnConsumeSucceeded() = 0;
    virtual void OnConsumeFailed(ConsumeFailureReason reason) = 0;
    virtual void OnAcknowledgeSucceeded() = 0;
    virtual void OnAcknowledgeFailed(AcknowledgeFailureReason reason) = 0;
};

// Of the Galaxy Store: whether it charges, and whether all purchases fail.
enum class OperationMode { OPERATION_MODE_TEST_FAILURE, OPERATION_MODE_PRODUCTION, OPERATION_MODE_TEST };

// A store of the device. It answers through the listener, never within the call. What answers false has not begun.
struct IBillingProvider {
    virtual ~IBillingProvider() = default;

    virtual bool isAvailable() const = 0;
    virtual void Initialize(const std::vector<ProductDefinition>& products) = 0;
    virtual bool Fetch() = 0;
    // The store keeps the account with the purchase.
    virtual bool Purchase(const Product& product, const std::string& account) = 0;
    virtual bool Subscribe(const Subscription& subscription, const std::string& account,
                           const std::string& offerToken) = 0;
    // Lets the store forget the purchase, so that the product can be bought again.
    virtual bool ConsumeProduct(const Product& product) = 0;
    virtual bool AcknowledgeProduct(const Subscription& subscription) = 0;
    // Throws an InvalidOperationException for a store without such modes.
    virtual void SetOperationMode(OperationMode mode);
};

// That for which the game was built.
std::unique_ptr<IBillingProvider> MakeBillingProvider(IStoreListener& listener);

}
