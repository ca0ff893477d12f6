#pragma once

#include <unordered_set>

#include "Base/Types/PipoKeys.h"
#include "Base/Types/ShopKeys.h"
#include "Base/Types/ShopTypes.h"
#include "Game/Analytics/Fwd.h"

// One for each visit to a shop: all that it reports belongs together. The shop's screens share it.
namespace Nimb::Game {

// Whether a product that the player has seen is told again.
enum class SeenAgain { Left, Told };

class CashShopLoggingContext {
public:
    void Visit(VisitCashShopSource source) const;
    void ViewProduct(const MerchandiseKey& key, SeenAgain again);
    void ViewProduct(const MerchandiseMembershipKey& key, SeenAgain again);
    void TryPurchase(const MerchandiseKey& key) const;
    void TryPurchase(const MerchandiseMembershipKey& key) const;
    // With the id that the store gave.
    void CompletePurchase(const MerchandiseKey& key, const std::string& transactionId) const;
    void CompletePurchase(const MerchandiseMembershipKey& key, const std::string& transactionId) const;

private:
    void Write(VisitCashShopAction action, const std::string& product, const std::string& transactionId = {}) const;

    const Guid _visitKey = Guid::New();
    std::unordered_set<MerchandiseKey> _writtenMerchandiseKeys;
    std::unordered_set<MerchandiseMembershipKey> _writtenMerchandiseMembershipKeys;
};

// The season pass is bought outside of the shop, and is the only product there.
class VeskPassPurchaseLoggingContext : public CashShopLoggingContext {
public:
    explicit VeskPassPurchaseLoggingContext(const MerchandiseKey& merchandiseKey) : _merchandiseKey(merchandiseKey) {}
    void Visit(VisitCashShopSource source) const = delete;
    void ViewProduct() { CashShopLoggingContext::ViewProduct(_merchandiseKey, SeenAgain::Left); }
    void TryPurchase() const { CashShopLoggingContext::TryPurchase(_merchandiseKey); }
    void CompletePurchase(const std::string& transactionId) const {
        CashShopLoggingContext::CompletePurchase(_merchandiseKey, transactionId);
    }

private:
    const MerchandiseKey _merchandiseKey;
};

enum class AfterFailure { StayedInShop, WentToCashShop };

class CostumeShopLoggingContext {
public:
    using ItemKeys = std::vector<CostumeItemKey>;

    void Visit(VisitCostumeShopSource source) const;
    void ViewCostumeItem(const ItemKeys& keys) const;
    void TryPurchase(const ItemKeys& keys) const;
    void CompletePurchase(const ItemKeys& keys) const;
    void FailPurchase(const ItemKeys& keys, FailPurchaseCostumeItemReason reason, AfterFailure after) const;

private:
    const Guid _visitKey = Guid::New();
};

}
