/*
 * Fills the OtherStoreProvider template for ONE Store with its record types, its plugin and method
 * names, and the steps in which it differs. The template reads ids through the member pointers and
 * hands the plugin object to the functions that need it. There is no ModeSetting, so
 * SetOperationMode throws for this store.
 */
#pragma once

#include "Engine/Native/NativeObject.h"
#include "Features/Purchases/Billing/Products.h"
#include "Features/Purchases/Billing/Stores/StoreCodes.h"

namespace Nimb::Billing {

struct OneStoreProductDetail {
    // The text in price is for showing, and the number is parsed from price_micros.
    std::string productId, price, price_micros, currency;
    static void Describe(Record<OneStoreProductDetail>& record);
};

struct OneStorePurchase {
    // The receipt takes originPurchaseData as it came, without parsing it.
    std::string orderId, productId, purchaseToken, signature, originPurchaseData;
    static void Describe(Record<OneStorePurchase>& record);
};

// How OtherStoreProvider speaks with this store.
struct OneStore {
    using Details = OneStoreProductDetail;
    using Owned = OneStorePurchase;
    static constexpr const char* Plugin = "com.quintarel.plugin.onestore.OnestoreBillingHelper";
    static constexpr const char* Availability = "isOneStoreAvailable";
    static constexpr auto Id = &ProductDefinition::onestoreID;
    static constexpr auto DetailsId = &Details::productId;
    static constexpr auto OwnedId = &Owned::productId;

    static void Start(NativeObject& plugin, const std::vector<std::string>& ids);
    static void Buy(NativeObject& plugin, const std::string& id, const std::string& account) {
        plugin.Call("initiatePurchase", id, account);
    }
    // The product id is enough here, while GalaxyStore sends the purchase id as well.
    static void Consume(NativeObject& plugin, const Owned& owned) { plugin.Call("consumeProduct", owned.productId); }
    // The code already says everything, so the text is ignored.
    static StoreCode Explain(int code, const std::string&) { return StoreCodes::OneStore(code); }
    static Product MakeProduct(const ProductDefinition& definition, const Details& details, const Owned* owned);
};

}
