#pragma once

#include <string>

#include "Base/Types/Amounts.h"
#include "Base/Types/BuildingKeys.h"
#include "Base/Types/BuildingType.h"
#include "Features/BlueprintCatalog/Fwd.h"

namespace Nimb::Game {

// What a creator has earned by one of his blueprints and not received yet.
struct PublishedBlueprintReward {
    Base::BlueprintGuid BlueprintGuid;
    BlueprintRewardType RewardType{};
    // Those it pays for, and those beside them that pay nothing.
    int SalesCount = 0;
    int NoRewardSalesCount = 0;
    int Grade = 0;
    CreatorExp Exp;
    Base::CreatorCredit CreatorCredit;

    int TotalSalesCount() const { return SalesCount < 1 ? 0 : SalesCount + NoRewardSalesCount; }
    // Both are of the same blueprint and kind.
    static PublishedBlueprintReward Merge(const PublishedBlueprintReward& first, const PublishedBlueprintReward& other);
    std::string ToString() const;
};

}
