#pragma once

#include "Base/Time/Fwd.h"
#include "Engine/Injection/TypeKey.h"
#include "Framework/Widgets/PlayerServices.h"
#include "Game/Rules/Fwd.h"

namespace Nimb::Data {
struct SeasonCurrencyInfo;
}

namespace Nimb::Game {

// Currencies that only count for some time.
class SeasonCurrencyService : public Object, public Framework::ISeasonCurrencyService {
public:
    using Interfaces = Types<Framework::ISeasonCurrencyService>;

    SeasonCurrencyService(const IClock& clock, const SpecialBlockGachaMachineTable& machines,
                          const SeasonCurrencyTable& currencies, const BlockDetailTable& blocks,
                          DisplayRecordValue& display)
        : _clock(clock), _machines(machines), _currencies(currencies), _blocks(blocks), _display(display) {}

    // Both ends of the season belong to it.
    bool IsAvailable(SeasonCurrencyKey key) const override;
    ObservableValue<std::int64_t>& GetDisplayedAmount(SeasonCurrencyKey key) override;
    // What the machine's shop takes. Null outside of the season, and for a machine that takes the usual mileage.
    const SeasonCurrencyInfo* TryGetSeasonBlockMileageInfo(SpecialBlockMachineKey machine) const;
    BlockMileage GetBlockMileagePrice(BlockKey block, std::optional<SeasonCurrencyKey> season) const;

private:
    const IClock& _clock;
    const SpecialBlockGachaMachineTable& _machines;
    const SeasonCurrencyTable& _currencies;
    const BlockDetailTable& _blocks;
    DisplayRecordValue& _display;
};

}
