#pragma once

#include <optional>
#include <unordered_set>
#include <vector>

#include "Base/Records/RewardPair.h"
#include "Base/Types/BlockKeys.h"

namespace Nimb::Game {

enum class SpecialBlockGachaCount { One = 1, Five = 5 };
enum class SpecialBlockGachaDraw { Usual, Tutorial };

// What one draw has brought.
struct SpecialBlockGachaResult {
    struct Mileage {
        BlockMileage Total;
        // The part that a membership has given.
        BlockMileage Bonus;
        // Nothing for the usual mileage.
        std::optional<SeasonCurrencyKey> SeasonKey;
    };

    // A count other than five is logged, and shown all the same.
    SpecialBlockGachaResult(SpecialBlockMachineKey machine, std::vector<BlockKeyAndAmount> receivedBlocks,
                            const std::vector<BlockKey>& newBlocks, const Mileage& mileage);

    bool IsNew(BlockKey block) const { return NewBlocks.contains(block); }
    BlockMileage ReceivedBlockMileageWithoutMembershipBonus() const {
        return TotalReceivedBlockMileage - BonusBlockMileageByMembership;
    }
    RewardPair MileageRewardWithoutMembershipBonus() const;
    RewardPair MileageRewardByMembershipBonus() const;

    SpecialBlockMachineKey GachaMachineKey;
    // One for each box.
    std::vector<BlockKeyAndAmount> ReceivedBlocks;
    std::unordered_set<BlockKey> NewBlocks;
    BlockMileage TotalReceivedBlockMileage, BonusBlockMileageByMembership;
    std::optional<SeasonCurrencyKey> SeasonBlockMileageKey;

private:
    RewardPair MileageReward(BlockMileage amount) const;
};

}
