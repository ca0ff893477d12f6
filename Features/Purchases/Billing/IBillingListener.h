#pragma once

#include "CorvishSDK/Core/StoreReasons.h"
#include "Features/Purchases/Billing/Products.h"

namespace Nimb::Billing {

// The game, as far as it hears of purchases. Must be an Object.
struct IBillingListener {
    virtual ~IBillingListener() = default;

    virtual void OnInitializeSucceeded() = 0;
    virtual void OnInitializeFailed(InitializeFailureReason reason) = 0;
    // Paid. Whoever hears this gives the player what it is, and then has it consumed or acknowledged, or hands it back.
    virtual void OnPurchaseSucceeded(const Product& product) = 0;
    virtual void OnSubscribeSucceeded(const Subscription& subscription) = 0;
    // Null for something that the store does not know.
    virtual void OnPurchaseFailed(const Product* product, PurchaseFailureReason reason) = 0;
    virtual void OnSubscribeFailed(const Subscription* subscription, PurchaseFailureReason reason) = 0;
    virtual void OnConsumeSucceeded(const Product& product) = 0;
    virtual void OnConsumeFailed(const Product& product, ConsumeFailureReason reason) = 0;
    virtual void OnAcknowledgeSucceeded(const Subscription& subscription) = 0;
    virtual void OnAcknowledgeFailed(const Subscription& subscription, AcknowledgeFailureReason reason) = 0;
    virtual void OnStoreRestoreCompleted() = 0;
    // The player pays later.
    virtual void OnDeferred(const Product& product) = 0;
    virtual void OnSubscribeDeferred(const Subscription& subscription) = 0;
};

}
