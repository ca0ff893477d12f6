#pragma once

#include <optional>
#include <vector>

#include "Engine/Tasks/Task.h"
#include "Features/Shop/Costumes/CostumeShopItemCollection.h"

namespace Nimb::Network {
struct IItemStoreApi;
struct IMypoApi;
}

namespace Nimb::Game {

class CostumeShopLoggingContext;
class CostumeShopRedDotFlagRepo;
class EnoughChecker;
class WearingCostumeProvider;

// Knows what one visit to the shop for clothes is about: what is on sale, what the player has, and what he pays.
class CostumeShopPanelServant : public Object {
public:
    struct Services {
        const CostumeStoreReader& Reader;
        const Data::CostumeItemTable& CostumeItemTable;
        const Data::SeasonCurrencyTable& SeasonCurrencyTable;
        const Model::MypoRecord& MypoRecord;
        const Model::CostumeItemInventory& CostumeItemInventory;
        const CostumeShopRedDotFlagRepo& RedDotFlagRepo;
        const Game::EnoughChecker& EnoughChecker;
        const IClock& Clock;
        Network::IItemStoreApi& ItemStoreApi;
        Network::IMypoApi& MypoApi;
        Model::Transactor& Transactor;
        Framework::InputIgnoreFlag& InputIgnoreFlag;
    };

    CostumeShopPanelServant(const Services& services, WearingCostumeProvider& wearingCostumeProvider,
                            CostumeShopLoggingContext& costumeShopLoggingContext);

    // Anew, as of now.
    void RefreshItemCollection();
    const CostumeShopItemCollection& GetItemCollection() const { return _itemCollection; }
    bool IsOwned(CostumeItemKey key) const;
    // What he has tried on, with what he owns of it.
    std::vector<CostumeItemKey> GetPurchasableCostumeItemKeys() const;
    std::vector<CostumeItemKey> Sort(std::vector<CostumeItemKey> keys) const;

    // What costs the same currency is one price.
    std::vector<Price> MergePricesExceptOwned(const StoreCostumes& costumes) const;
    bool IsEnough(const Price& price) const;
    // Ends when the clothes are bought and worn. He goes home in nothing that he does not own.
    Task<> PurchaseAsync(StoreCostumes costumes);
    // With the mileage of the season, while there is one.
    void UpdateTopCurrencyListFlag(Framework::ShowTopCurrencyListBehaviour& purse) const;
    // Takes off what is no longer on sale.
    void UnEquipExpiredLimitedCostumes();

private:
    void TakeOff(const auto& isToGo);
    int GetPriority_SoldOut(CostumeItemKey key) const;

    const Services& _services;
    WearingCostumeProvider& _wearingCostumeProvider;
    CostumeShopLoggingContext& _costumeShopLoggingContext;
    CostumeShopItemCollection _itemCollection;
};

}
