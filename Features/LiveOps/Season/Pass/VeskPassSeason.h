#pragma once

#include "Base/Types/Amounts.h"
#include "Base/Types/LevelKeys.h"
#include "Features/LiveOps/Season/Fwd.h"

namespace Nimb::Game {

// What the player's pass is worth in its season. Between seasons, and when the tables do not know the pass or its
// levels, there is none; ask before anything else.
class VeskPassSeason : public Object {
public:
    VeskPassSeason(const VeskPassRecord& record, const VeskPassPeriodTable& periods, const VeskPassRewardTable& rewards)
        : _record(record), _periods(periods), _rewards(rewards) {}

    bool IsOn() const { return Period() != nullptr; }
    // Null when there is none.
    const VeskPassPeriodInfo* Period() const;
    Base::Level Level() const;
    // 1 when there is no season.
    Base::Level LevelOf(VeskPassExp exp) const;
    bool IsMaxLevel() const;

private:
    const VeskPassRecord& _record;
    const VeskPassPeriodTable& _periods;
    const VeskPassRewardTable& _rewards;
};

}
