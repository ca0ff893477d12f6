#pragma once

#include "Base/Time/Fwd.h"
#include "Engine/Injection/TypeKey.h"
#include "Game/Quests/Conditions/AccountState.h"
#include "Game/Rules/Events/IAccountConditionChecker.h"

namespace Nimb::Game {

// Reads the player's records anew for each condition.
class AccountConditionChecker : public Object, public IAccountConditionChecker {
public:
    using Interfaces = Types<IAccountConditionChecker>;

    explicit AccountConditionChecker(const AccountState& state);

    PlayConditionProgress GetProgress(const PlayCondition& condition) const override;
    PlayConditionProgress GetProgress(const EventMissionKey& mission) const override;

private:
    PlayConditionProgress GetHomeMissionProgress(const PlayCondition& condition) const;
    // Whether all is there for the next level of the home.
    bool IsHomeLevelUpSatisfied() const;

    const AccountState& _state;
};

}
