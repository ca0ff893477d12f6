#pragma once

#include "Base/Records/RewardItems.h"
#include "Data/Tables/TableValidators.h"

namespace Nimb::Data {

// Whether all that a reward names exists and can be given away.
class RewardItemsValidator : public TableTypeValidator<RewardItems> {
public:
    std::string PassDesc() const override { return "RewardItems 형식이 올바릅니다."; }
    void ValidateTyped(const RewardItems& rewardItems, ICachedLoader& cachedLoader,
                       std::string_view json) const override;
};

}
