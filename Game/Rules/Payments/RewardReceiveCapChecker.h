#pragma once

#include "Base/Records/RewardGroup.h"
#include "Game/Rules/Fwd.h"

namespace Nimb::Game {

enum class CannotReceiveRewardReason { None, FullGreenEssence };

// The storage for green essence is limited.
class RewardReceiveCapChecker : public Object {
public:
    RewardReceiveCapChecker(const UserAbilityRecord& abilities, const WalletRecord& wallet)
        : _abilities(abilities), _wallet(wallet) {}

    bool CanReceiveReward(GreenEssence reward) const;
    // None when it can be received.
    CannotReceiveRewardReason CanReceiveReward(const RewardGroup& rewards) const;

private:
    const UserAbilityRecord& _abilities;
    const WalletRecord& _wallet;
};

}
