/*
 * Holds the Galaxy Store's records and the traits that fill the OtherStoreProvider template for
 * this store. The template takes plugin, method and member names from the constants, and calls the
 * functions for the steps in which stores differ. The traits keep no state of their own, so the
 * plugin object is handed in with each call that needs it.
 */
#pragma once

#include "Engine/Native/NativeObject.h"
#include "Features/Purchases/Billing/Products.h"
#include "Features/Purchases/Billing/Stores/StoreCodes.h"

namespace Nimb::Billing {

struct GalaxyProductDetails {
    // The price stays text here and is parsed only when MakeProduct builds a product.
    std::string mItemId, mItemPrice, mItemPriceString, mCurrencyCode;
    static void Describe(Record<GalaxyProductDetails>& record);
};

struct GalaxyOwnedProduct {
    std::string mItemId, mItemName, mItemPrice, mItemPriceString, mCurrencyUnit, mCurrencyCode, mType, mConsumableYN,
        mSubscriptionEndDate, mPaymentId, mPurchaseId, mPurchaseDate, mPassThroughParam;

    // For the receipt. The game server reads it in just this form, which escapes nothing.
    std::string ToJsonString() const;
    static void Describe(Record<GalaxyOwnedProduct>& record);
};

// How OtherStoreProvider speaks with this store.
struct GalaxyStore {
    using Details = GalaxyProductDetails;
    using Owned = GalaxyOwnedProduct;
    static constexpr const char* Plugin = "com.quintarel.plugin.galaxystore.GalaxyStoreBillingHelper";
    static constexpr const char* Availability = "isGalaxyStoreAvailable";
    // The template checks at compile time whether this name exists. Without it, SetOperationMode
    // would throw for this store too.
    static constexpr const char* ModeSetting = "setGalaxyStoreOperationMode";
    // A pointer to a member, through which the template reads the id. If that is empty, it takes
    // googleID instead.
    static constexpr auto Id = &ProductDefinition::galaxyID;
    static constexpr auto DetailsId = &Details::mItemId;
    static constexpr auto OwnedId = &Owned::mItemId;

    static void Start(NativeObject& plugin, const std::vector<std::string>& ids) { plugin.Call("getProductList", ids); }
    // The account is not sent: an empty text goes where OneStore passes it.
    static void Buy(NativeObject& plugin, const std::string& id, const std::string&) {
        plugin.Call("initiatePurchase", id, "");
    }
    // Both ids are needed, which is why MakeProduct gives no transaction to a purchase without a
    // purchase id.
    static void Consume(NativeObject& plugin, const Owned& owned) {
        plugin.Call("consumeProduct", owned.mItemId, owned.mPurchaseId);
    }
    // The text holds the true code in its second line.
    static StoreCode Explain(int code, const std::string& text);
    static Product MakeProduct(const ProductDefinition& definition, const Details& details, const Owned* owned);
};

}
