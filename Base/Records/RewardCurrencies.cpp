/*
 * Finds which on-screen currencies a reward touches, and picks the currency out of a price.
 * FilterOutCurrencyTypes sends each entry's key through CurrencyOf and combines the answers into
 * one set of flags. Amounts play no part in that, so an entry of zero still counts.
 */
#include "Base/Records/RewardCurrencies.h"

#include "Base/Records/ItemCurrencies.h"
#include "Base/Records/RewardItems.h"
#include "Engine/Core/Errors.h"

namespace Nimb::Base {

namespace {

std::optional<UICurrencyType> CurrencyOf(const ItemKey& item, const FindFunctionalGroup& findGroup) {
    switch (item.Type) {
        case ItemType::Currency: return ItemCurrencyTypeUtils::TryToUICurrencyType(item.Cast<ItemCurrencyType>());
        case ItemType::MiscItem: return TryToUICurrencyType(item.Cast<MiscItemType>());
        // Every season shares one on-screen currency, so the season in the key is not looked at.
        case ItemType::SeasonBlockMileage: return UICurrencyType::SeasonBlockMileage;
        case ItemType::SeasonCostumeMileage: return UICurrencyType::SeasonCostumeMileage;
        case ItemType::Functional:
            // Calling an empty std::function throws, so without a lookup the item counts as no
            // currency.
            if (!findGroup) return std::nullopt;
            return FunctionalItemUtils::TryToUICurrencyType(findGroup(item.Cast<FunctionalItemKey>()));
        default: return std::nullopt;
    }
}

}

CurrencyKeyAndAmount FirstCurrency(const RewardItems& price) {
    const std::vector<CurrencyKeyAndAmount> currencies = price.CurrencyItems();
    // Calling front on an empty vector is undefined, hence the check before it.
    if (currencies.empty()) throw InvalidOperationException("The price holds no currency.");
    return currencies.front();
}

UICurrencyType FilterOutCurrencyTypes(const RewardGroup& rewards, const FindFunctionalGroup& findGroup) {
    UICurrencyType currencies = UICurrencyType::None;
    for (const RewardPair& reward : rewards) {
        // Flags are joined with |=, so a currency that comes twice is set once.
        currencies |= CurrencyOf(reward.Key, findGroup).value_or(UICurrencyType::None);
    }
    return currencies;
}

}
