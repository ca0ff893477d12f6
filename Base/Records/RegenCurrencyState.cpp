/*
 * Works out how much of a regenerating currency there is at a given time, without a running timer.
 * The stored pair of Remain and LastUpdateTime is the base, and whole periods since then are added
 * on demand. Calculate only reads; Update moves the base forward.
 */
#include "Base/Records/RegenCurrencyState.h"

#include <algorithm>

namespace Nimb::Base {

int RegenCurrencyState::Calculate(UtcTime time) const {
    // At rest means that no time has passed or that the maximum is reached. An amount above Max is
    // therefore kept, not cut down.
    if (IsAtRest(time)) return Remain;
    const std::int64_t missing = std::int64_t{Max} - Remain;
    // With 2 of 5 and a period of 10 s, 25 s give 2 + 2 = 4, and 45 s give 2 + 3 = 5, capped by
    // what is missing.
    return static_cast<int>(Remain + std::min(CountPeriods(time), missing));
}

void RegenCurrencyState::Update(UtcTime time) {
    if (IsAtRest(time)) return;
    const std::int64_t periods = CountPeriods(time);
    // Has to come before the next line, because Calculate counts from the old LastUpdateTime.
    Remain = Calculate(time);
    // Moves by whole periods, not to the given time: after 25 s with a period of 10 s it advances
    // 20 s, and the other 5 s count towards the next unit.
    LastUpdateTime = LastUpdateTime.After(Milliseconds(periods * Milliseconds(GeneratePeriod).GetValue()));
}

// Counts from LastUpdateTime: with 2 remaining and a period of 10 s, a target of 4 lies 20 s after
// it. A target already reached gives LastUpdateTime itself.
UtcTime RegenCurrencyState::CalculateTimeToHaveTargetCount(int target) const {
    if (target <= Remain) return LastUpdateTime;
    const std::int64_t missing = std::int64_t{target} - Remain;
    return LastUpdateTime.After(Milliseconds(missing * Milliseconds(GeneratePeriod).GetValue()));
}

std::string RegenCurrencyState::ToString() const {
    return "(" + std::to_string(Remain) + " / " + std::to_string(Max) + ", " + LastUpdateTime.ToString() + ")";
}

}
