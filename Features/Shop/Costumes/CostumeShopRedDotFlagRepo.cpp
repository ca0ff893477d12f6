/*
 * Keeps a red dot for each tab of each costume store, and the set of costumes not yet looked at.
 * The constructor decides both through Add, from the store's period and the saved marks. After
 * that, dots are only put out: SetCheck clears a tab's dot and its costumes and saves the mark.
 */
#include "Features/Shop/Costumes/CostumeShopRedDotFlagRepo.h"

#include <algorithm>

#include "Data/Preferences/SeenMarks.h"

namespace Nimb::Game {

CostumeShopRedDotFlagRepo::CostumeShopRedDotFlagRepo(CheckedCostumeShopTabRegistry& registry, IScheduler& scheduler,
                                                     const CostumeStoreReader& reader)
    : _checkedCostumeShopTabRegistry(registry), _scheduler(scheduler), _reader(reader) {
    for (const ItemStoreInfo& store : reader.Stores) {
        for (const CostumeCategoryType category : CategoriesOf(store.ShopType)) Add(store, category);
    }
}

std::vector<CostumeCategoryType> CostumeShopRedDotFlagRepo::CategoriesOf(ItemStoreShopType type) {
    using enum CostumeCategoryType;
    // A limited store has a single tab with everything; other stores have one for each of three
    // categories.
    return type == ItemStoreShopType::Limited ? std::vector{All} : std::vector{Hair, Dress, Accessory};
}

void CostumeShopRedDotFlagRepo::Add(const ItemStoreInfo& store, CostumeCategoryType category) {
    const Tab tab(store.Key, category);
    // Made even for a closed store, so that GetRedDotFlag finds its tab instead of throwing. The
    // vector holds owners, so this reference outlasts its growth.
    Framework::RedDotFlag& flag = *_redDotFlags.emplace_back(tab, MakeOwned<Framework::RedDotFlag>()).second;
    const auto period = store.TryGetFromTo();
    // A store without a period counts as open. A closed one leaves here with its dot off and
    // nothing scheduled, so it does not light up if it opens later.
    if (period && !period->Contains(_scheduler.Now())) return;
    if (!_checkedCostumeShopTabRegistry.Contains(store.Key, category)) {
        flag.SetValue(true);
        for (const CostumeItemKey key : GetAllCostumeItems(tab)) _notCheckedCostumeItems.insert(key);
    }
    // When the period ends, the tab is marked as seen and its dot goes out. The callback uses this
    // object, and Dispose cancels it.
    if (period) SchedulerUtils::Register(_scheduler, period->To(), [this, tab] { SetCheck(tab.first, tab.second); });
}

std::vector<CostumeItemKey> CostumeShopRedDotFlagRepo::GetAllCostumeItems(const Tab& tab) const {
    std::vector<CostumeItemKey> keys;
    for (const StoreCostumeItemInfo& costume : _reader.Read(tab.first)) {
        const bool isListed = tab.second == CostumeCategoryType::All || tab.second == costume.Category;
        if (isListed) keys.push_back(costume.CostumeItemKey);
    }
    return keys;
}

Framework::IRedDotFlag& CostumeShopRedDotFlagRepo::GetRedDotFlag(const ItemStoreKey& store,
                                                                 CostumeCategoryType category) {
    const auto found =
        std::ranges::find(_redDotFlags, Tab(store, category), [](const auto& flag) { return flag.first; });
    if (found == _redDotFlags.end()) throw KeyNotFoundException("No tab of " + store.Text());
    return *found->second;
}

bool CostumeShopRedDotFlagRepo::Any() const {
    return std::ranges::any_of(_redDotFlags, [](const auto& flag) { return flag.second->Value(); });
}

void CostumeShopRedDotFlagRepo::SetCheck(const ItemStoreKey& store, CostumeCategoryType category) {
    // Comes first, so an unknown tab throws before anything has changed. The cast holds because
    // Add makes each flag as a RedDotFlag.
    dynamic_cast<Framework::RedDotFlag&>(GetRedDotFlag(store, category)).SetValueAndNotify(false);
    // The set knows costumes, not tabs: one that is sold in two stores counts as seen in both.
    for (const CostumeItemKey key : GetAllCostumeItems({store, category})) _notCheckedCostumeItems.erase(key);
    _checkedCostumeShopTabRegistry.Add(store, category);
}

}
