/*
 * Turns what the Galaxy Store's plugin reports into the game's own products and failure codes.
 * MakeProduct joins the details of a product with its purchase, if there is one, and puts that
 * purchase as JSON into the receipt. Explain works apart from this: it digs a code out of the
 * error text before looking up what it means.
 */
#include "Features/Purchases/Billing/Stores/GalaxyStore.h"

#include <fmt/format.h>

#include "Engine/Core/Text.h"
#include "Engine/Records/Record.h"

namespace Nimb::Billing {

void GalaxyProductDetails::Describe(Record<GalaxyProductDetails>& record) {
    using Self = GalaxyProductDetails;
    record.Fields<&Self::mItemId, &Self::mItemPrice, &Self::mItemPriceString, &Self::mCurrencyCode>();
}

void GalaxyOwnedProduct::Describe(Record<GalaxyOwnedProduct>& record) {
    using Self = GalaxyOwnedProduct;
    record.Fields<&Self::mItemId, &Self::mItemName, &Self::mItemPrice, &Self::mItemPriceString, &Self::mCurrencyUnit,
                  &Self::mCurrencyCode, &Self::mType, &Self::mConsumableYN, &Self::mSubscriptionEndDate,
                  &Self::mPaymentId, &Self::mPurchaseId, &Self::mPurchaseDate, &Self::mPassThroughParam>();
}

std::string GalaxyOwnedProduct::ToJsonString() const {
    // Doubled braces are printed as single ones. Values go in by position, so names and members
    // must keep the same order: currencyCode stands before currencyUnit here, the other way round
    // than in Describe.
    return fmt::format(
        R"({{"itemId" : "{}","itemName": "{}","itemPrice": "{}","itemPriceString": "{}","currencyCode": "{}",)"
        R"("currencyUnit": "{}","type": "{}","consumableYN": "{}","subscriptionEndDate": "{}","paymentId": "{}",)"
        R"("purchaseId": "{}","purchaseDate": "{}","passThroughParam": "{}"}})",
        mItemId, mItemName, mItemPrice, mItemPriceString, mCurrencyCode, mCurrencyUnit, mType, mConsumableYN,
        mSubscriptionEndDate, mPaymentId, mPurchaseId, mPurchaseDate, mPassThroughParam);
}

StoreCode GalaxyStore::Explain(int code, const std::string& text) {
    const std::vector<std::string> lines = Split(text, '\n');
    // A second line "IS: 9224/x" is cut at the slash to "IS: 9224", then loses colon, letters and
    // spaces and gives 9224. Without a second line, or with one that is no number, the plugin's
    // own code is used.
    const std::string line = lines.size() > 1 ? Replace(lines[1].substr(0, lines[1].find('/')), ":", "") : "";
    return StoreCodes::GalaxyStore(ParseInt(Trim(Replace(line, "IS", ""))).value_or(code));
}

Product GalaxyStore::MakeProduct(const ProductDefinition& definition, const Details& details, const Owned* owned) {
    // Commas are taken out before parsing, so "1,200.50" becomes 1200.5. A price that cannot be
    // parsed counts as 0.
    Product product{.definition = definition,
                    .isoCurrencyCode = details.mCurrencyCode,
                    .price = ParseDouble(Replace(details.mItemPrice, ",", "")).value_or(0),
                    .priceString = details.mItemPriceString};
    // Without the second one nothing can be finished.
    if (!owned || owned->mPurchaseId.empty()) return product;
    // The transaction goes by the payment id, whereas Consume later sends the purchase id, the one
    // tested above.
    product.transactionID = owned->mPaymentId;
    product.receipt = WriteReceipt("galaxystore", owned->mPaymentId, owned->ToJsonString());
    return product;
}

}
