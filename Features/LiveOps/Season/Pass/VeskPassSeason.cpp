/*
 * Works out from the pass record and two tables whether a season is on and which level the
 * experience has reached. The level questions go through Period(), which looks everything up anew,
 * so a changed record shows at the next call.
 */
#include "Features/LiveOps/Season/Pass/VeskPassSeason.h"

#include "Data/Tables/SeasonPass/VeskPassPeriodTable.h"
#include "Data/Tables/SeasonPass/VeskPassRewardTable.h"
#include "Model/Records/SeasonPass/VeskPassRecord.h"

namespace Nimb::Game {

const VeskPassPeriodInfo* VeskPassSeason::Period() const {
    if (_record.VeskPassKey == VeskPassKey::None) return nullptr;
    const VeskPassPeriodInfo* period = _periods.TryGetValue(_record.VeskPassKey);
    // A period whose reward group has no rows counts as none.
    return period && _rewards[period->RewardGroup].Count() > 0 ? period : nullptr;
}

Base::Level VeskPassSeason::Level() const { return LevelOf(_record.VeskPassExp); }

Base::Level VeskPassSeason::LevelOf(VeskPassExp exp) const {
    const VeskPassPeriodInfo* period = Period();
    return period ? _rewards.GetLevelFromExp(period->RewardGroup, exp) : Base::Level(1);
}

bool VeskPassSeason::IsMaxLevel() const {
    const VeskPassPeriodInfo* period = Period();
    return period && Level() >= _rewards.GetMaxLevel(period->RewardGroup);
}

}
