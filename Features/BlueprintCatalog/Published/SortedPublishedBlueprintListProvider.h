#pragma once

#include "Engine/Injection/Argument.h"
#include "Features/BlueprintCatalog/Lists/BlueprintListItems.h"

namespace Nimb::Game {

enum class BlueprintListSortType { Newest, PurchasedCount, LikeCount };
enum class RewardsFirst { No, Yes };

// Orders for stable sorts.
namespace PublishedBlueprintOrders {

using Record = std::shared_ptr<PublishedBlueprintRecord>;

bool ByNewest(const Record& first, const Record& second);
// The newer one of two that are equal.
bool ByLikeCount(const Record& first, const Record& second);
bool ByPurchasedCount(const Record& first, const Record& second);

// Those with a visible reward stand first: for a grade, then for publishing, then for sales.
struct ByReward {
    const PublishedBlueprintRewardRecord& Rewards;

    bool operator()(const Record& first, const Record& second) const { return RankOf(*first) < RankOf(*second); }
    int RankOf(const PublishedBlueprintRecord& blueprint) const;
};

}

// What one creator has on sale. The container says whose records those are.
class SortedPublishedBlueprintListProvider : public Object {
public:
    using Records = std::vector<std::shared_ptr<PublishedBlueprintRecord>>;

    SortedPublishedBlueprintListProvider(const PublishedBlueprintRecordSet& records,
                                         const AttractionBuildingTable& attractionBuildingTable,
                                         Optional<PublishedBlueprintRewardRecord> rewardRecord)
        : _records(records), _attractionBuildingTable(attractionBuildingTable), _rewardRecord(rewardRecord) {}

    // Throws an ArgumentOutOfRangeException for an unknown order, as Get does.
    Records GetSortedList(BlueprintListSortType sortingType, RewardsFirst rewardsFirst) const;
    enum class Pairs { No, Yes };
    // Two small ones share a row if wanted.
    BlueprintListItems Get(BlueprintListSortType sortingType, Pairs pairs, RewardsFirst rewardsFirst) const;

private:
    const PublishedBlueprintRecordSet& _records;
    const AttractionBuildingTable& _attractionBuildingTable;
    const Optional<PublishedBlueprintRewardRecord> _rewardRecord;
};

}
