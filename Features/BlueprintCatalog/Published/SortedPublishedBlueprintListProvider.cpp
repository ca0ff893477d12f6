/*
 * Lists the blueprints on sale in a chosen order and turns that list into rows. GetSortedList
 * filters, sorts by the chosen order and, if wanted, sorts once more by reward; Get then lays the
 * result out, with small blueprints paired on request. Both work on a fresh list, so the records
 * keep their own order.
 */
#include "Features/BlueprintCatalog/Published/SortedPublishedBlueprintListProvider.h"

#include <algorithm>
#include <tuple>

#include "Base/Types/Value.h"
#include "Features/BlueprintCatalog/Published/PublishedBlueprintRewardRecord.h"
#include "Model/Records/Blueprints/PublishedBlueprintRecords.h"

namespace Nimb::Game {

namespace PublishedBlueprintOrders {

bool ByNewest(const Record& first, const Record& second) { return first->CreatedTime > second->CreatedTime; }

// The tuple compares the likes first and the time only when they are equal: with one like each,
// the later blueprint stands first.
bool ByLikeCount(const Record& first, const Record& second) {
    return std::tie(first->LikeCount, first->CreatedTime) > std::tie(second->LikeCount, second->CreatedTime);
}

bool ByPurchasedCount(const Record& first, const Record& second) {
    return std::tie(first->PurchasedCount, first->CreatedTime) > std::tie(second->PurchasedCount, second->CreatedTime);
}

// A lower rank stands further up. Only the visible reward counts, so a blueprint whose sell reward
// has no paid sales ranks with those that have none.
int ByReward::RankOf(const PublishedBlueprintRecord& blueprint) const {
    const PublishedBlueprintReward* reward = Rewards.TryGet(blueprint.Guid);
    if (!reward) return 3;
    switch (reward->RewardType) {
        case BlueprintRewardType::GradeUp: return 0;
        case BlueprintRewardType::Registration: return 1;
        case BlueprintRewardType::SellReward: return 2;
    }
    return 3;
}

namespace {

auto Get(BlueprintListSortType type) {
    switch (type) {
        case BlueprintListSortType::Newest: return &ByNewest;
        case BlueprintListSortType::PurchasedCount: return &ByPurchasedCount;
        case BlueprintListSortType::LikeCount: return &ByLikeCount;
    }
    ThrowOutOfRange("sortingType", static_cast<int>(type));
}

}

}

SortedPublishedBlueprintListProvider::Records SortedPublishedBlueprintListProvider::GetSortedList(
    BlueprintListSortType sortingType, RewardsFirst rewardsFirst) const {
    Records list;
    std::ranges::copy_if(_records, std::back_inserter(list),
                         [](const auto& blueprint) { return blueprint->State == BlueprintState::OnSale; });
    // The order is looked up even when nothing is on sale, so an unknown one throws for an empty
    // list too.
    std::ranges::stable_sort(list, PublishedBlueprintOrders::Get(sortingType));
    if (_rewardRecord && rewardsFirst == RewardsFirst::Yes) {
        // This has to be the second sort and a stable one: within each rank the blueprints keep
        // the order chosen above.
        std::ranges::stable_sort(list, PublishedBlueprintOrders::ByReward{*_rewardRecord});
    }
    return list;
}

BlueprintListItems SortedPublishedBlueprintListProvider::Get(BlueprintListSortType sortingType, Pairs pairs,
                                                             RewardsFirst rewardsFirst) const {
    BlueprintListItems rows;
    for (const auto& blueprint : GetSortedList(sortingType, rewardsFirst)) {
        const BlueprintButtonSize size = ButtonSizeOf(*blueprint, _attractionBuildingTable);
        // The cast gives both arms of the conditional the type void.
        pairs == Pairs::Yes ? rows.Append(blueprint, size) : void(rows.emplace_back(blueprint, size));
    }
    return rows;
}

}
