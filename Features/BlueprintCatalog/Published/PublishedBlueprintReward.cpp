/*
 * Joins two rewards into one and writes a reward out as labelled lines of text.
 */
#include "Features/BlueprintCatalog/Published/PublishedBlueprintReward.h"

#include <fmt/format.h>

#include <algorithm>

#include "Engine/Core/EnumNames.h"

namespace Nimb::Game {

PublishedBlueprintReward PublishedBlueprintReward::Merge(const PublishedBlueprintReward& first,
                                                         const PublishedBlueprintReward& other) {
    // The copy brings the blueprint's GUID and the kind along from first; only the amounts below
    // are combined.
    PublishedBlueprintReward merged = first;
    merged.SalesCount += other.SalesCount;
    merged.NoRewardSalesCount += other.NoRewardSalesCount;
    // The higher grade wins, and grades are not added: 1 and 2 give 2, while their sales and
    // credit are summed.
    merged.Grade = std::max(first.Grade, other.Grade);
    merged.Exp = first.Exp + other.Exp;
    merged.CreatorCredit = first.CreatorCredit + other.CreatorCredit;
    return merged;
}

std::string PublishedBlueprintReward::ToString() const {
    return fmt::format(
        "GUID:{}\nRewardType:{}\nGrade:{}\nSalesCount:{}\nNoRewardSalesCount:{}\nCreatorCredit:{}\nExp:{}\n",
        BlueprintGuid.ToString(), EnumName(RewardType), Grade, SalesCount, NoRewardSalesCount, CreatorCredit.GetValue(),
        Exp.GetValue());
}

}
