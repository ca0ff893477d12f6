#pragma once

#include <optional>

#include "Base/Records/RewardGroup.h"

namespace Nimb::Base {

// A row of the reward table.
class RewardInfo {
public:
    int RewardKey = 0;

    // What stands for a row that is missing: one green essence.
    static RewardInfo CreateError(int key);

    // Read from the script when it is first asked for, on the main thread. Throws what RewardGroup::Parse throws.
    const Base::RewardGroup& RewardGroup() const;

    static void Describe(Record<RewardInfo>& record);

private:
    mutable std::optional<RewardScript> _rewardScript;
    mutable Base::RewardGroup _rewardGroupBacking;
};

}
