#pragma once

#include <string>

#include "Base/Types/TimeValues.h"

namespace Nimb::Base {

// A currency of which one unit comes back in every period, up to a maximum.
struct RegenCurrencyState {
    // When Remain was exact.
    UtcTime LastUpdateTime;
    Seconds GeneratePeriod;
    int Remain = 0;
    int Max = 0;

    int Calculate(UtcTime time) const;
    // The part of a period that has gone by is kept.
    void Update(UtcTime time);
    UtcTime CalculateTimeToHaveTargetCount(int target) const;
    // "(2 / 5, 1700000000000)"
    std::string ToString() const;

private:
    bool IsAtRest(UtcTime time) const { return !time.IsFutureThan(LastUpdateTime) || Remain >= Max; }
    std::int64_t CountPeriods(UtcTime time) const { return (time - LastUpdateTime) / Milliseconds(GeneratePeriod); }
};

}
