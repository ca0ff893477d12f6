/*
 * Stands between two interfaces: the game makes requests through IBillingProvider, and the plugin
 * answers through the listener methods of the other one. What comes of a request is told to the
 * IStoreListener given to the constructor. The private lists link the two sides, as consuming or
 * acknowledging needs the token that an earlier answer brought.
 */
#pragma once

#include <set>

#include "CorvishSDK/Core/BillingListener.h"
#include "Features/Purchases/Billing/IBillingProvider.h"

namespace Nimb::Billing {

// The phone's own store.
class GoogleBillingProvider : public IBillingProvider, public IGoogleInAppBillingListener {
public:
    // Only a reference is kept, so the listener must outlive this object.
    explicit GoogleBillingProvider(IStoreListener& listener) : _listener(listener) {}

    bool isAvailable() const override;
    void Initialize(const std::vector<ProductDefinition>& products) override;
    bool Fetch() override;
    bool Purchase(const Product& product, const std::string& account) override;
    // An empty offerToken never reaches the plugin; it is answered with InvalidOfferToken.
    bool Subscribe(const Subscription& subscription, const std::string& account,
                   const std::string& offerToken) override;
    bool ConsumeProduct(const Product& product) override;
    bool AcknowledgeProduct(const Subscription& subscription) override;

    void OnInitializedFinished(bool success, int result, const std::vector<ProductDetails>& productDetails,
                               const std::vector<CorvishSDK::Purchase>& purchases) override;
    void OnFetchFinished(bool success, int result, const std::vector<ProductDetails>& productDetails,
                         const std::vector<CorvishSDK::Purchase>& purchases) override;
    void OnPurchaseFinished(bool success, int result, const CorvishSDK::Purchase& purchase) override;
    void OnSubscribeFinished(bool success, int result, const CorvishSDK::Purchase& purchase) override;
    void OnPurchaseConsumeProductFinished(bool success, int result, const std::string& productId) override;
    void OnAcknowledgeProductFinished(bool success, int result, const std::string& productId) override;

private:
    std::vector<std::string> ProductIds() const;
    const CorvishSDK::Purchase* FindPurchase(const std::string& productId) const;
    std::vector<StoreItem> TakeAll(const std::vector<ProductDetails>& productDetails,
                                   const std::vector<CorvishSDK::Purchase>& purchases);
    // Leads to one call on the listener, unless the purchase is not for the current player.
    void TakePurchase(const CorvishSDK::Purchase& purchase);

    IStoreListener& _listener;
    // Empty until Initialize, so before that no purchase can be matched to a product.
    std::vector<ProductDefinition> _definitions;
    // Kept because a single purchase arrives without type, price and offers.
    std::vector<ProductDetails> _productDetails;
    // Those that the game can finish now.
    std::vector<CorvishSDK::Purchase> _purchases;
    // What the player has bought and not paid yet.
    std::set<std::string> _unpaid;
    // The product id last handed to the plugin for a subscription. An answer does not clear it;
    // the next request overwrites it.
    std::string _wantedSubscription;
};

}
