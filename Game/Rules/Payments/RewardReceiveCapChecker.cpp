/*
 * Tests whether a reward fits into the green essence storage; only the green essence in a reward
 * group can make it fail.
 */
#include "Game/Rules/Payments/RewardReceiveCapChecker.h"

#include "Model/Records/Currencies/WalletRecord.h"
#include "Model/Records/Players/AbilityRecords.h"

namespace Nimb::Game {

bool RewardReceiveCapChecker::CanReceiveReward(GreenEssence reward) const {
    // A reward of zero or less passes even when the storage is already over its cap. Filling it
    // exactly is allowed: with a cap of 100 and 90 held, 10 passes and 11 does not.
    return reward <= GreenEssence::Zero || _wallet.GreenEssence.Total() + reward <= _abilities.GreenEssenceStorageCap;
}

CannotReceiveRewardReason RewardReceiveCapChecker::CanReceiveReward(const RewardGroup& rewards) const {
    const GreenEssence reward(rewards.Sum(ItemCurrencyType::GreenEssence));
    return CanReceiveReward(reward) ? CannotReceiveRewardReason::None : CannotReceiveRewardReason::FullGreenEssence;
}

}
