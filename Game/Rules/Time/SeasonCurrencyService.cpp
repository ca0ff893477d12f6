/*
 * Answers whether a season currency counts at this moment and what blocks cost in it. IsAvailable
 * reads the clock on every call, so the answer can change between two calls.
 */
#include "Game/Rules/Time/SeasonCurrencyService.h"

#include "Base/Time/ClockUtils.h"
#include "Data/Tables/Blocks/BlockDetailTable.h"
#include "Data/Tables/Gacha/SpecialBlockGachaMachineTable.h"
#include "Data/Tables/Seasons/SeasonTables.h"
#include "Model/Records/Display/DisplayRecordValue.h"

namespace Nimb::Game {

bool SeasonCurrencyService::IsAvailable(SeasonCurrencyKey key) const {
    return _currencies[key].FromTo().Contains(ClockUtils::Now(_clock));
}

ObservableValue<std::int64_t>& SeasonCurrencyService::GetDisplayedAmount(SeasonCurrencyKey key) {
    // A live reference and not a copy, so the caller can watch or change the displayed value.
    return _display.GetSeasonCurrency(key);
}

const SeasonCurrencyInfo* SeasonCurrencyService::TryGetSeasonBlockMileageInfo(SpecialBlockMachineKey machine) const {
    const auto& key = _machines[machine].SeasonBlockMileageKey;
    // The key is tested first, as a machine may have none to look up.
    return key && IsAvailable(*key) ? &_currencies[*key] : nullptr;
}

BlockMileage SeasonCurrencyService::GetBlockMileagePrice(BlockKey block,
                                                         std::optional<SeasonCurrencyKey> season) const {
    const BlockDetailInfo& info = _blocks[block];
    // Only the presence of a season matters: its key is not compared, nor is its time checked.
    return season ? info.SeasonBlockMileagePrice : info.BlockMileagePrice;
}

}
