#pragma once

#include <functional>
#include <optional>
#include <vector>

#include "Base/Records/RewardGroup.h"
#include "Base/Types/ShopTypes.h"

// Parts of rewards, and the currencies of the screen that they fill.
namespace Nimb::Base {

class RewardItems;

constexpr int ToArrayIndex(MiscItemType item) { return static_cast<int>(item) - 1; }
constexpr std::optional<UICurrencyType> TryToUICurrencyType(MiscItemType item) {
    switch (item) {
        case MiscItemType::HappinessPoint: return UICurrencyType::HappinessPoint;
        case MiscItemType::CleanRobot: return UICurrencyType::CleanRobot;
        default: return std::nullopt;
    }
}

// Keeps the entries whose item passes the test.
template <class Predicate>
RewardGroup FilterOut(const RewardGroup& rewards, Predicate predicate) {
    std::vector<RewardPair> kept;
    for (const RewardPair& reward : rewards) {
        if (predicate(reward.Key)) kept.push_back(reward);
    }
    return RewardGroup(std::move(kept));
}

// What a row of the data tables costs, where it can only be a currency. Throws an InvalidOperationException when there
// is none.
CurrencyKeyAndAmount FirstCurrency(const RewardItems& price);

// Looks a functional item up in the data tables.
using FindFunctionalGroup = std::function<FunctionalDefinitionGroup(FunctionalItemKey)>;
// Without the tables, functional items fill none.
UICurrencyType FilterOutCurrencyTypes(const RewardGroup& rewards, const FindFunctionalGroup& findGroup = nullptr);

}
