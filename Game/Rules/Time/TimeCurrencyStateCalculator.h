/*
 * Declares the calculator that carries the stored time currencies forward to the present. Asking
 * it changes nothing, so the daemon that writes results back and other users of the interface can
 * share it.
 */
#pragma once

#include "Base/Time/Fwd.h"
#include "Engine/Injection/TypeKey.h"
#include "Framework/Pipeline/Sources/PlayerValues.h"
#include "Game/Rules/Fwd.h"

namespace Nimb::Game {

// What time currencies amount to by now, as one unit comes back in each period.
class TimeCurrencyStateCalculator : public Object, public Framework::ITimeCurrencyStateCalculator {
public:
    using Interfaces = Types<Framework::ITimeCurrencyStateCalculator>;

    TimeCurrencyStateCalculator(const TimeCurrencyRecord& currencies, const TimeCurrencyTable& table,
                                const IClock& clock)
        : _currencies(currencies), _table(table), _clock(clock) {}

    Framework::TimeCurrencyState Summary(TimeCurrencyType type) const override;

private:
    // Holds what was last written, which may lag behind what Summary returns.
    const TimeCurrencyRecord& _currencies;
    const TimeCurrencyTable& _table;
    const IClock& _clock;
};

}
