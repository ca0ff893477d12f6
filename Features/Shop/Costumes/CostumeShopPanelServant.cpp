/*
 * Answers what the costume shop needs to know about offers, ownership, order and prices, and
 * carries out a purchase. The offers are a snapshot that RefreshItemCollection replaces, while
 * ownership and the tried-on look are read anew at each call. That look lives in the wearing
 * provider. PurchaseAsync and UnEquipExpiredLimitedCostumes both trim it through TakeOff, each
 * with its own test of what has to go.
 */
#include "Features/Shop/Costumes/CostumeShopPanelServant.h"

#include <algorithm>

#include "Base/Records/ItemCurrencies.h"
#include "Base/Records/RewardGroup.h"
#include "Base/Time/ClockUtils.h"
#include "Data/Tables/Items/CollectibleTables.h"
#include "Data/Tables/Seasons/SeasonTables.h"
#include "Features/Shop/Costumes/CostumeShopRedDotFlagRepo.h"
#include "Features/Shop/Costumes/WearingCostumeProvider.h"
#include "Framework/System/Gates/InputIgnoreFlag.h"
#include "Framework/Widgets/Currencies/ShowTopCurrencyListBehaviour.h"
#include "Framework/Widgets/Currencies/UITopCurrencyList.h"
#include "Game/Analytics/Shops/ShopLoggingContexts.h"
#include "Game/Rules/Payments/EnoughChecker.h"
#include "Model/Records/Items/Inventories.h"
#include "Model/Records/Players/AccountRecords.h"
#include "Model/Transactions/Transactor.h"
#include "Network/Player/MypoApi.h"
#include "Network/Player/StoreApis.h"

namespace Nimb::Game {

namespace {

// Mileage first, then crystals.
int PlaceOf(const Price& price) {
    if (price.Type.TryCast<SeasonCurrencyKey>()) return 0;
    const auto currency = price.Type.TryCast<ItemCurrencyType>();
    // Currencies that share a representative type get the same place; one without a representative
    // stands for itself.
    switch (currency ? ItemCurrencyTypeUtils::TryToRepresentativeType(*currency).value_or(*currency)
                     : ItemCurrencyType()) {
        case ItemCurrencyType::CostumeMileage: return 1;
        case ItemCurrencyType::Crystal: return 2;
        case ItemCurrencyType::BlockPiece: return 4;
        default: return 100;
    }
}

}

CostumeShopPanelServant::CostumeShopPanelServant(const Services& services,
                                                 WearingCostumeProvider& wearingCostumeProvider,
                                                 CostumeShopLoggingContext& costumeShopLoggingContext)
    : _services(services),
      _wearingCostumeProvider(wearingCostumeProvider),
      _costumeShopLoggingContext(costumeShopLoggingContext) {
    // Fills the collection at once, so that no question meets an empty one.
    RefreshItemCollection();
}

void CostumeShopPanelServant::RefreshItemCollection() {
    // Replaces the old list, so offers that TryGet returned earlier must not be used after this.
    _itemCollection = CostumeShopItemCollection(_services.Reader, ClockUtils::Now(_services.Clock));
}

bool CostumeShopPanelServant::IsOwned(CostumeItemKey key) const {
    // What the record says he wears counts as owned, even when the inventory does not list it.
    return _services.MypoRecord.IsEquip(key) || _services.CostumeItemInventory.HasItem(key);
}

std::vector<CostumeItemKey> CostumeShopPanelServant::GetPurchasableCostumeItemKeys() const {
    std::vector<CostumeItemKey> keys;
    for (const auto& worn : _wearingCostumeProvider.GetCostumeItems()) {
        if (worn.Key && worn.IsChanged) keys.push_back(*worn.Key);
    }
    return keys;
}

int CostumeShopPanelServant::GetPriority_SoldOut(CostumeItemKey key) const {
    // A costume that is not owned, or that no store in the snapshot sells, gets 0 and keeps its
    // normal place.
    const StoreCostumeItemInfo* offer = IsOwned(key) ? _itemCollection.TryGet(key) : nullptr;
    if (!offer) return 0;
    const bool isLast = _services.Reader.Stores[offer->StoreKey].SortingType.SoldOut == ItemStoreSortingType::Backward;
    return isLast ? 1000 : 0;
}

std::vector<CostumeItemKey> CostumeShopPanelServant::Sort(std::vector<CostumeItemKey> keys) const {
    // The tuple is compared from left to right, so an owned costume with 1000 comes after those
    // with 0, whatever its type. The grade is negated to put high ones first: 5 and 3 become -5
    // and -3. False sorts before true, so costumes not yet looked at come before the others of the
    // same type and grade.
    std::ranges::stable_sort(keys, {}, [this](CostumeItemKey key) {
        const CostumeItemInfo& costume = _services.CostumeItemTable[key];
        return std::tuple(GetPriority_SoldOut(key), costume.Type, -static_cast<int>(costume.Grade),
                          _services.RedDotFlagRepo.IsChecked(key), costume.SortBy);
    });
    return keys;
}

std::vector<Price> CostumeShopPanelServant::MergePricesExceptOwned(const StoreCostumes& costumes) const {
    std::vector<RewardPair> pairs;
    for (const StoreCostumeItemInfo& costume : costumes) {
        if (!IsOwned(costume.CostumeItemKey)) pairs.emplace_back(costume.Price.Type, costume.Price.Amount);
    }
    std::vector<Price> prices;
    // With everything owned there is nothing to pay: the result is an empty list, not a price of
    // 0.
    if (pairs.empty()) return prices;
    // Two costumes for 300 and 200 of one currency become one price of 500.
    for (const RewardPair& sum : RewardGroup::MergeSameCurrencyReward(RewardGroup(pairs))) prices.emplace_back(sum);
    // Sums in BlockPiece, Crystal and a season currency have the places 4, 2 and 0, so they come
    // out in the reverse order. A stable sort keeps currencies of equal place in the order of the
    // merge.
    std::ranges::stable_sort(prices, {}, &PlaceOf);
    return prices;
}

bool CostumeShopPanelServant::IsEnough(const Price& price) const { return _services.EnoughChecker.Check(price); }

void CostumeShopPanelServant::UpdateTopCurrencyListFlag(Framework::ShowTopCurrencyListBehaviour& purse) const {
    constexpr UICurrencyType season = UICurrencyType::SeasonCostumeMileage;
    const auto mileage =
        _services.SeasonCurrencyTable.GetActivatedSeasonCostumeMileage(ClockUtils::Now(_services.Clock));
    // The list may not be there; the flag below is updated all the same.
    if (mileage && purse.Expose()) purse.Expose()->SetSeasonCostumeMileage(*mileage);
    // Sets or clears just the season's bit and leaves the other currencies as they are.
    purse.UpdateFlag(mileage ? purse.CurrentCurrencyType() | season : purse.CurrentCurrencyType() & ~season);
}

Task<> CostumeShopPanelServant::PurchaseAsync(StoreCostumes costumes) {
    // Lives until the coroutine ends, also when a request below throws.
    const Framework::InputIgnoreFlagScope buying(_services.InputIgnoreFlag, *this);
    std::vector<Network::StoreOrder> orders;
    std::vector<CostumeItemKey> keys;
    for (const StoreCostumeItemInfo& costume : costumes) {
        orders.push_back({costume.StoreKey, costume.SaleKey, 1});
        keys.push_back(costume.CostumeItemKey);
    }
    // Must end before TakeOff runs. TakeOff asks IsOwned, and clothes not yet in the inventory
    // would come off again right after being paid for. If this throws, the look stays as it was
    // tried on.
    co_await CommitAsync(_services.Transactor, _services.ItemStoreApi.BuyItemFromStoreAsync(std::move(orders)));
    _costumeShopLoggingContext.CompletePurchase(keys);
    // The server would refuse the whole look.
    TakeOff([this](CostumeItemKey key) { return !IsOwned(key); });
    // The appearance is read after TakeOff, so it holds what is left of the look.
    co_await CommitAsync(_services.Transactor,
                         _services.MypoApi.UpdateMypoAppearanceAsync(_wearingCostumeProvider.GetCurrentAppearance()));
}

void CostumeShopPanelServant::TakeOff(const auto& isToGo) {
    // Walks a list of its own, so Reset may change what is worn during the loop.
    for (const CostumeItemKey key : GetPurchasableCostumeItemKeys()) {
        // The one before may have taken it along.
        if (_wearingCostumeProvider.IsEquip(key) && isToGo(key)) _wearingCostumeProvider.Reset(key);
    }
}

void CostumeShopPanelServant::UnEquipExpiredLimitedCostumes() {
    // Comes first, or the old snapshot would still list the expired offers.
    RefreshItemCollection();
    // A costume from an expired store stays on if he owns it or another available store sells it.
    TakeOff([this](CostumeItemKey key) { return !IsOwned(key) && !_itemCollection.TryGet(key); });
}

}
