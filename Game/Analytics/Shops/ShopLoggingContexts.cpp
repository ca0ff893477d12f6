/*
 * Gives the events of one shop visit their common visit key and maps each step to an action with
 * its details. The cash shop sends everything through Write and remembers which products were
 * seen; the costume shop keeps no such memory and calls ClientLogger directly.
 */
#include "Game/Analytics/Shops/ShopLoggingContexts.h"

#include "Engine/Core/Text.h"
#include "Game/Analytics/Events/ClientLogger.h"
#include "Game/Analytics/Events/LogStrings.h"

namespace Nimb::Game {

void CashShopLoggingContext::Write(VisitCashShopAction action, const std::string& product,
                                   const std::string& transactionId) const {
    // Only the product is put in lower case; the transaction id keeps its spelling, so it can be
    // compared with the store's. When it is empty, the event leaves it out.
    ClientLogger::VisitCashShop(action, ToLower(product), transactionId, _visitKey);
}

void CashShopLoggingContext::Visit(VisitCashShopSource source) const {
    Write(VisitCashShopAction::VisitCashShop, ToLogString(source));
}
void CashShopLoggingContext::ViewProduct(const MerchandiseKey& key, SeenAgain again) {
    // The key is inserted before "again" is looked at, so a view that is told anyway is remembered
    // too. Seen with Left, Left and Told, a product is written the first and third time.
    const bool isNew = _writtenMerchandiseKeys.insert(key).second;
    if (isNew || again == SeenAgain::Told) Write(VisitCashShopAction::ViewProduct, key.Text());
}
// Memberships have a set of their own, so they are never mixed up with merchandise of the same
// text.
void CashShopLoggingContext::ViewProduct(const MerchandiseMembershipKey& key, SeenAgain again) {
    const bool isNew = _writtenMerchandiseMembershipKeys.insert(key).second;
    if (isNew || again == SeenAgain::Told) Write(VisitCashShopAction::ViewProduct, key.Text());
}
void CashShopLoggingContext::TryPurchase(const MerchandiseKey& key) const {
    Write(VisitCashShopAction::TryPurchase, key.Text());
}
void CashShopLoggingContext::TryPurchase(const MerchandiseMembershipKey& key) const {
    Write(VisitCashShopAction::TryPurchase, key.Text());
}
void CashShopLoggingContext::CompletePurchase(const MerchandiseKey& key, const std::string& transactionId) const {
    Write(VisitCashShopAction::PurchaseComplete, key.Text(), transactionId);
}
void CashShopLoggingContext::CompletePurchase(const MerchandiseMembershipKey& key,
                                              const std::string& transactionId) const {
    Write(VisitCashShopAction::PurchaseComplete, key.Text(), transactionId);
}

void CostumeShopLoggingContext::Visit(VisitCostumeShopSource source) const {
    // The empty braces mean no list at all, so the event has no costumeItemKey. The other actions
    // pass a list, and send the property even if it is empty.
    ClientLogger::VisitCostumeShop(VisitCostumeShopAction::VisitCostumeShop, ToLogString(source), "", {}, _visitKey);
}
void CostumeShopLoggingContext::ViewCostumeItem(const ItemKeys& keys) const {
    // Written at each call, also for items already seen; a caller who wants each item once must
    // see to it.
    ClientLogger::VisitCostumeShop(VisitCostumeShopAction::ViewCostumeItem, "", "", keys, _visitKey);
}
void CostumeShopLoggingContext::TryPurchase(const ItemKeys& keys) const {
    ClientLogger::VisitCostumeShop(VisitCostumeShopAction::TryPurchase, "", "", keys, _visitKey);
}
void CostumeShopLoggingContext::CompletePurchase(const ItemKeys& keys) const {
    ClientLogger::VisitCostumeShop(VisitCostumeShopAction::PurchaseComplete, "", "", keys, _visitKey);
}
void CostumeShopLoggingContext::FailPurchase(const ItemKeys& keys, FailPurchaseCostumeItemReason reason,
                                             AfterFailure after) const {
    // The reason goes into the detail. The subdetail is there only if the player went on to the
    // cash shop; after StayedInShop it is missing.
    ClientLogger::VisitCostumeShop(VisitCostumeShopAction::PurchaseFail, ToLogString(reason),
                                   after == AfterFailure::WentToCashShop ? "move_to_cashshop" : "", keys, _visitKey);
}

}
