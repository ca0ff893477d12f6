/*
 * Holds what a draw has brought and turns its mileage into rewards for display. The constructor
 * takes over the blocks and splits the mileage data into fields; both reward methods then go
 * through MileageReward, which picks the kind of reward.
 */
#include "Features/Gacha/Blocks/Draws/SpecialBlockGachaResult.h"

#include "Base/Types/DebugLogger.h"

namespace Nimb::Game {

namespace {
constexpr DebugLogger gachaResultLogger("SpecialBlockGachaResult");
}

// New blocks go into a set, so duplicates among them collapse and IsNew needs no search through a
// list.
SpecialBlockGachaResult::SpecialBlockGachaResult(SpecialBlockMachineKey machine,
                                                 std::vector<BlockKeyAndAmount> receivedBlocks,
                                                 const std::vector<BlockKey>& newBlocks, const Mileage& mileage)
    : GachaMachineKey(machine),
      ReceivedBlocks(std::move(receivedBlocks)),
      NewBlocks(newBlocks.begin(), newBlocks.end()),
      TotalReceivedBlockMileage(mileage.Total),
      BonusBlockMileageByMembership(mileage.Bonus),
      SeasonBlockMileageKey(mileage.SeasonKey) {
    // Counts the member, not the parameter, which has been moved from by now.
    if (std::ssize(ReceivedBlocks) != static_cast<int>(SpecialBlockGachaCount::Five)) {
        gachaResultLogger.Error("SpecialBlockGachaResult Count = " + std::to_string(ReceivedBlocks.size()));
    }
}

RewardPair SpecialBlockGachaResult::MileageReward(BlockMileage amount) const {
    // Without a season key the amount stays usual mileage; with one it becomes that many of the
    // season's item.
    if (!SeasonBlockMileageKey) return amount;
    return {ItemKey(*SeasonBlockMileageKey), static_cast<int>(amount.GetValue())};
}

// A total of 120 with a bonus of 20 gives 100 here and 20 from the method for the bonus, so the
// two add up to the total.
RewardPair SpecialBlockGachaResult::MileageRewardWithoutMembershipBonus() const {
    return MileageReward(ReceivedBlockMileageWithoutMembershipBonus());
}
RewardPair SpecialBlockGachaResult::MileageRewardByMembershipBonus() const {
    return MileageReward(BonusBlockMileageByMembership);
}

}
