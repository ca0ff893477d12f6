#pragma once

#include "Engine/Injection/TypeKey.h"
#include "Framework/Pipeline/Sources/PlayerValues.h"
#include "Game/Rules/Fwd.h"

namespace Nimb::Game {

// How far the player has come within a master level.
class VeskMasterExpCalculator : public Object, public Framework::IVeskMasterLevels {
public:
    using Interfaces = Types<Framework::IVeskMasterLevels>;

    VeskMasterExpCalculator(const VeskMasterRewardRecord& rewards, const UserRecord& user,
                            const VeskMasterLevelTable& levels)
        : _rewards(rewards), _user(user), _levels(levels) {}

    // From where the level begins to where the next one does.
    std::pair<VeskMasterExp, VeskMasterExp> GetCurrentLevelExpInfo(Level level) const;
    // 0 to 1 within the level; others lie outside.
    float GetCurrentExpRatio01(Level level) const;
    float GetExpRatio01(Level level, VeskMasterExp exp) const;
    float GetCurrentExpRatio100(Level level) const override { return GetCurrentExpRatio01(level) * 100; }
    float GetExpRatio100(Level level, VeskMasterExp exp) const override { return GetExpRatio01(level, exp) * 100; }
    // What the player has won within the level: all of it for one that is over.
    VeskMasterExp GetCurrentExpOfLevel(Level level) const;
    Level GetLevelFromExp(VeskMasterExp exp) const override;
    Level GetMaxLevel() const override;

private:
    const VeskMasterRewardRecord& _rewards;
    const UserRecord& _user;
    const VeskMasterLevelTable& _levels;
};

}
