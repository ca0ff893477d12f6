/*
 * Stands in for a real store below BillingManager. Requests to buy, subscribe, consume or
 * acknowledge are only written down, and the test answers them itself through Game. Initialize and
 * Fetch do answer, by handing over Items, where Pay marks what has been paid.
 */
#pragma once

#include "CorvishSDK/Core/Tests/SdkTest.h"
#include "Features/Purchases/Billing/BillingManager.h"

namespace Nimb::Billing {

using Lines = std::vector<std::string>;

// A store that only answers when a test lets it.
class StoreOfTest : public IBillingProvider {
public:
    explicit StoreOfTest(IStoreListener& game) : Game(game) {}

    bool isAvailable() const override { return IsOpen; }
    void Initialize(const std::vector<ProductDefinition>& products) override {
        // Adds to the items already there, so a second Initialize keeps the earlier ones, with
        // their orders.
        for (const ProductDefinition& product : products) Items.push_back(Product{.definition = product});
        if (!IsSlow) Game.OnInitialized(Items);
    }
    bool Fetch() override {
        // A closed store calls nothing back and only returns false.
        if (IsOpen) Game.OnFetched(Items);
        return IsOpen;
    }
    bool Purchase(const Product& product, const std::string&) override { return Note("buy " + product.definition.id); }
    bool Subscribe(const Subscription& subscription, const std::string&, const std::string&) override {
        return Note("subscribe " + subscription.definition.id);
    }
    bool ConsumeProduct(const Product& product) override { return Note("consume " + product.transactionID); }
    bool AcknowledgeProduct(const Subscription& subscription) override {
        return Note("acknowledge " + subscription.transactionID);
    }

    // The player has paid for it.
    Product Pay(const std::string& id, const std::string& transaction) {
        for (StoreItem& item : Items) {
            auto* product = std::get_if<Product>(&item);
            if (!product || product->definition.id != id) continue;
            // Marks the first item with this key and returns a copy of it. The mark stays, so
            // later fetches show the order until Forget clears it.
            product->transactionID = transaction;
            return *product;
        }
        throw KeyNotFoundException(id);
    }
    void Forget(const std::string& id) { Pay(id, ""); }
    Lines TakeRequests() { return std::exchange(_requests, {}); }

    IStoreListener& Game;
    std::vector<StoreItem> Items;
    bool IsOpen = true;
    // Then the test tells the game what is sold.
    bool IsSlow = false;

private:
    // Takes every request, even while the store is closed.
    bool Note(std::string request) {
        _requests.push_back(std::move(request));
        return true;
    }

    Lines _requests;
};

// The key and the Google ID differ, "gems" and "store_gems", so a mix-up of the two shows in a
// test.
inline ProductDefinition Sold(const std::string& id) { return {.id = id, .googleID = "store_" + id}; }

}
