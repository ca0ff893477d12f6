/*
 * Passes the game's requests to the Google Play plugin and turns the plugin's answers into calls
 * on the listener. Initialize has to come first, since it sets the definitions on which id lists
 * and lookups rest, and registers this object for the answers. A full answer to initialize or
 * fetch replaces the stored details and purchases, and single purchases and consumptions then
 * change them. A request method that returns true tells only that the request was taken; how it
 * went is told through the listener.
 */
#include "Features/Purchases/Billing/Stores/GoogleBillingProvider.h"

#include <algorithm>

#include "CorvishSDK/Core/Log.h"
#include "CorvishSDK/Core/QuintarelGameObject.h"
#include "Engine/Native/NativeBridge.h"
#include "Features/Purchases/Billing/StoreAccount.h"
#include "Features/Purchases/Billing/Stores/GoogleItems.h"
#include "Features/Purchases/Billing/Stores/StoreCodes.h"

namespace Nimb::Billing {

namespace {

NativeObject& GooglePlugin() { return Native::Class("com.quintarel.plugin.billing.InAppBillingHelper"); }

// Late payments may take days, and other players of this device get theirs when they come back. Nobody waits for them.
bool IsForNow(const Purchase& purchase) {
    // Both tests must hold: a pending purchase of the current player is refused just as a paid one
    // of somebody else is.
    return purchase.purchaseState != GoogleItems::Pending && StoreAccount::IsCurrent(purchase.obfuscatedAccountId);
}

}

bool GoogleBillingProvider::isAvailable() const { return GooglePlugin().Call<bool>("isInAppStoreGooglePlayAvailable"); }

std::vector<std::string> GoogleBillingProvider::ProductIds() const {
    std::vector<std::string> ids;
    for (const ProductDefinition& definition : _definitions) ids.push_back(definition.googleID);
    return ids;
}

void GoogleBillingProvider::Initialize(const std::vector<ProductDefinition>& products) {
    _definitions = products;
    // Registered before the plugin is called, so that even an immediate answer finds its receiver.
    // Without a host object nothing is registered.
    if (auto* host = QuintarelGameObject::Instance()) host->SetIAPListener(this);
    GooglePlugin().Call("Initialize", ProductIds());
}

bool GoogleBillingProvider::Fetch() {
    // False tells the caller that nothing was sent, so no answer will come of this call.
    if (!isAvailable()) return false;
    GooglePlugin().Call("FetchProduct", ProductIds());
    return true;
}

bool GoogleBillingProvider::Purchase(const Product& product, const std::string& account) {
    if (!isAvailable()) return false;
    GooglePlugin().Call("InitiatePurchase", product.definition.googleID, account);
    return true;
}

bool GoogleBillingProvider::Subscribe(const Subscription& subscription, const std::string& account,
                                      const std::string& offerToken) {
    if (!isAvailable()) return false;
    // The comma calls the listener first and then yields true: the request counts as taken,
    // because its failure has already been reported.
    if (offerToken.empty()) return _listener.OnPurchaseFailed(PurchaseFailureReason::InvalidOfferToken), true;
    // Kept for OnSubscribeFinished, which looks for this id in _unpaid, and not for that of the
    // answer, when the store speaks of an existing purchase.
    _wantedSubscription = subscription.definition.googleID;
    GooglePlugin().Call("InitiateSubscribe", subscription.definition.googleID, account, offerToken);
    return true;
}

// Null means that no such purchase is held. The pointer leads into _purchases, so it must not be
// kept once that list changes.
const Purchase* GoogleBillingProvider::FindPurchase(const std::string& productId) const {
    // Within this class Purchase is the method, so the type has to be written with its namespace.
    const auto found = std::ranges::find(_purchases, productId, &CorvishSDK::Purchase::productId);
    return found == _purchases.end() ? nullptr : &*found;
}

bool GoogleBillingProvider::ConsumeProduct(const Product& product) {
    // The token needed below comes from the stored purchase. A pending one is not in that list, so
    // consuming it gives false and sends nothing.
    const auto* purchase = FindPurchase(product.definition.googleID);
    if (!purchase || !isAvailable()) return false;
    GooglePlugin().Call("consumeProduct", purchase->productId, purchase->purchaseToken);
    return true;
}

bool GoogleBillingProvider::AcknowledgeProduct(const Subscription& subscription) {
    const auto* purchase = FindPurchase(subscription.definition.googleID);
    if (!purchase || !isAvailable()) return false;
    GooglePlugin().Call("acknowledgeProduct", purchase->productId, purchase->purchaseToken);
    return true;
}

void GoogleBillingProvider::OnInitializedFinished(bool success, int result,
                                                  const std::vector<ProductDetails>& productDetails,
                                                  const std::vector<CorvishSDK::Purchase>& purchases) {
    // TakeAll runs before the listener is called, so the lists are already the new ones if the
    // listener starts another request at once.
    if (success) return _listener.OnInitialized(TakeAll(productDetails, purchases));
    _listener.OnInitializeFailed(StoreCodes::GooglePlay(result).Initialize);
}

void GoogleBillingProvider::OnFetchFinished(bool success, int result, const std::vector<ProductDetails>& productDetails,
                                            const std::vector<CorvishSDK::Purchase>& purchases) {
    if (success) return _listener.OnFetched(TakeAll(productDetails, purchases));
    // A failed fetch leaves the earlier lists as they are. Its reason comes from the Initialize
    // column.
    _listener.OnFetchFailed(StoreCodes::GooglePlay(result).Initialize);
}

std::vector<StoreItem> GoogleBillingProvider::TakeAll(const std::vector<ProductDetails>& productDetails,
                                                      const std::vector<CorvishSDK::Purchase>& purchases) {
    _productDetails = productDetails;
    // Both lists are emptied first, or a purchase that the store no longer names would stay and be
    // found again.
    _purchases.clear();
    _unpaid.clear();
    for (const auto& purchase : purchases) {
        if (IsForNow(purchase)) {
            _purchases.push_back(purchase);
        } else if (StoreAccount::IsCurrent(purchase.obfuscatedAccountId)) {
            // What gets here is the current player's and still pending, for IsForNow has refused
            // it. Purchases of other players go into neither list.
            _unpaid.insert(purchase.productId);
        }
    }
    std::vector<StoreItem> items;
    for (const ProductDetails& details : productDetails) {
        const auto definition = std::ranges::find(_definitions, details.productId, &ProductDefinition::googleID);
        // Details without a definition are left out silently.
        if (definition == _definitions.end()) continue;
        // FindPurchase reads the list filled above, so a pending purchase gives null here and its
        // item shows only the offer, without a receipt.
        items.push_back(GoogleItems::Make(*definition, details, FindPurchase(details.productId)));
    }
    return items;
}

void GoogleBillingProvider::OnPurchaseFinished(bool success, int result, const CorvishSDK::Purchase& purchase) {
    // Tested before success, so that a pending purchase is deferred even if the answer is a good
    // one. It is not noted in _unpaid, which is read only for subscriptions.
    if (purchase.purchaseState == GoogleItems::Pending) return _listener.OnDeferred();
    if (success) return TakePurchase(purchase);
    _listener.OnPurchaseFailed(StoreCodes::GooglePlay(result).Purchase);
}

void GoogleBillingProvider::OnSubscribeFinished(bool success, int result, const CorvishSDK::Purchase& purchase) {
    if (purchase.purchaseState == GoogleItems::Pending) {
        // If the store answers a second try with 7, this entry makes that deferred again instead
        // of AlreadySubscribed.
        _unpaid.insert(purchase.productId);
        return _listener.OnDeferred();
    }
    if (success) return TakePurchase(purchase);
    const PurchaseFailureReason reason = StoreCodes::GooglePlay(result).Purchase;
    // In the Google table only code 7 gives ExistingPurchasePending. It needs a closer look below,
    // while other reasons go out unchanged.
    if (reason != PurchaseFailureReason::ExistingPurchasePending) return _listener.OnPurchaseFailed(reason);
    // The store says so also as long as it waits for the money.
    if (_unpaid.contains(_wantedSubscription)) return _listener.OnDeferred();
    _listener.OnPurchaseFailed(PurchaseFailureReason::AlreadySubscribed);
}

void GoogleBillingProvider::TakePurchase(const CorvishSDK::Purchase& purchase) {
    // A purchase of another player ends here, without entering the lists and without a call to the
    // listener.
    if (!IsForNow(purchase)) return;
    // Stored before the listener is called, so that a ConsumeProduct or AcknowledgeProduct from
    // within ProcessPurchase already finds its token.
    _purchases.push_back(purchase);
    _unpaid.erase(purchase.productId);
    const auto definition = std::ranges::find(_definitions, purchase.productId, &ProductDefinition::googleID);
    const auto details = std::ranges::find(_productDetails, purchase.productId, &ProductDetails::productId);
    // An item needs both: the definition says which product of the game it is, the details bring
    // type and price.
    if (definition == _definitions.end() || details == _productDetails.end()) {
        return _listener.OnPurchaseFailed(PurchaseFailureReason::CannotFindProductID);
    }
    StoreItem item = GoogleItems::Make(*definition, *details, &purchase);
    if (TransactionOf(item).empty()) return _listener.OnPurchaseFailed(PurchaseFailureReason::Unknown);
    _listener.ProcessPurchase(std::move(item));
}

void GoogleBillingProvider::OnPurchaseConsumeProductFinished(bool success, int result, const std::string& productId) {
    if (success) {
        // Removes each entry with this id, since TakePurchase adds without looking for an earlier
        // one. This happens before the listener is told, so it no longer finds the purchase.
        std::erase_if(_purchases, [&](const auto& purchase) { return purchase.productId == productId; });
        return _listener.OnConsumeSucceeded();
    }
    _listener.OnConsumeFailed(StoreCodes::GooglePlay(result).Consume);
}

// The purchase stays in _purchases, and the stored copy keeps the acknowledged flag with which it
// came.
void GoogleBillingProvider::OnAcknowledgeProductFinished(bool success, int result, const std::string&) {
    if (success) return _listener.OnAcknowledgeSucceeded();
    _listener.OnAcknowledgeFailed(StoreCodes::GooglePlay(result).Acknowledge);
}

}
