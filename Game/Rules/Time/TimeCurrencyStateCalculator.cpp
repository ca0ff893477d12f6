/*
 * Works out what a time currency amounts to now from its stored amount, its start time and the
 * recharge period. The record is only read here; TimeCurrencyUpdateDaemon writes results back.
 */
#include "Game/Rules/Time/TimeCurrencyStateCalculator.h"

#include "Base/Time/ClockUtils.h"
#include "Data/Tables/Items/CurrencyTables.h"
#include "Model/Records/Currencies/TimeCurrencyRecord.h"

namespace Nimb::Game {

Framework::TimeCurrencyState TimeCurrencyStateCalculator::Summary(TimeCurrencyType type) const {
    const TimeCurrency& currency = _currencies[type];
    const TimeCurrencyInfo& info = _table[type];
    const std::int64_t missing = info.MaxCount - currency.Amount;
    if (missing <= 0) {
        // An amount above the maximum is kept and not cut down. No recharge time is given.
        return {.TimeCurrencyType = type,
                .CurrentAmount = currency.Amount,
                .IsFull = true,
                .ChargeMaxCount = info.MaxCount};
    }
    const UtcTime now = ClockUtils::Now(_clock);
    // The server may not have said when. Then it begins now.
    const UtcTime start = currency.LastUpdatedTime.value_or(now);
    // At least 1, as a period of zero would divide by zero below. 5 minutes give 300'000 ms.
    const std::int64_t period = std::max<std::int64_t>(1, std::int64_t{info.Recharge.PeriodMinutes} * 60'000);
    // What comes back right now does not count yet.
    const std::int64_t past = std::max<std::int64_t>(0, (now - start).GetValue() - 1) / period;
    const std::int64_t recharged = std::min(past, missing);
    // Moves on by whole periods only. With 5 missing, a period of 300'000 ms and 700'000 ms gone,
    // 2 units come back and last lies 600'000 ms after start, so the other 100'000 ms count
    // towards the third.
    const UtcTime last = start + Milliseconds(recharged * period);
    // NextRechargeTime is set even when the last missing unit has come back, so callers must look
    // at IsFull first.
    return {.TimeCurrencyType = type,
            .CurrentAmount = currency.Amount + recharged,
            .IsFull = recharged == missing,
            .NextRechargeTime = last + Milliseconds(period),
            .ChargeMaxCount = info.MaxCount,
            .LastUpdateTime = last};
}

}
