/*
 * Starts the ONE Store plugin and turns its product and purchase records into the game's products.
 * A product that is not owned gets only its price, an owned one also transaction, receipt and
 * signature.
 */
#include "Features/Purchases/Billing/Stores/OneStore.h"

#include "CorvishSDK/Core/QuintarelConfig.h"
#include "Engine/Core/Text.h"
#include "Engine/Records/Record.h"

namespace Nimb::Billing {

void OneStoreProductDetail::Describe(Record<OneStoreProductDetail>& record) {
    using Self = OneStoreProductDetail;
    record.Fields<&Self::productId, &Self::price, &Self::price_micros, &Self::currency>();
}

void OneStorePurchase::Describe(Record<OneStorePurchase>& record) {
    using Self = OneStorePurchase;
    record
        .Fields<&Self::orderId, &Self::productId, &Self::purchaseToken, &Self::signature, &Self::originPurchaseData>();
}

void OneStore::Start(NativeObject& plugin, const std::vector<std::string>& ids) {
    // The key goes in before initialize, so that the plugin has it when it starts.
    plugin.Call("setupKey", QuintarelConfig::Get().onestorePublicKey);
    plugin.Call("initialize", ids);
}

Product OneStore::MakeProduct(const ProductDefinition& definition, const Details& details, const Owned* owned) {
    // The amount arrives as text in millionths: "1500000" stands for 1.5. Text that is no number
    // counts as 0.
    Product product{.definition = definition,
                    .isoCurrencyCode = details.currency,
                    .price = PriceOfMicros(ParseLong(details.price_micros).value_or(0)),
                    .priceString = details.price};
    if (!owned) return product;
    // Without an order number the token takes its place, and the receipt below carries the same
    // id.
    product.transactionID = owned->orderId.empty() ? owned->purchaseToken : owned->orderId;
    product.receipt = WriteReceipt("onestore", product.transactionID, owned->originPurchaseData);
    // Takes out the backslashes of escaped characters, so that "ab\/c" becomes "ab/c".
    product.signature = Replace(owned->signature, "\\", "");
    return product;
}

}
