/*
 * Holds the season mileages by key, filled from the server's list or replaced as a whole.
 */
#include "Model/Records/Currencies/SeasonCurrencyRecordSet.h"

#include "Protocol/Services/UserService.pb.h"

namespace Nimb::Model {

SeasonCurrencyRecordSet::SeasonCurrencyRecordSet(const Protocol::ProtoGetSeasonBlockMileageRes& response) {
    for (const auto& mileage : response.seasonblockmileagelist()) {
        _dict.Add(SeasonCurrencyKey(mileage.seasonblockmileagekey()), mileage.amount());
    }
}

void SeasonCurrencyRecordSet::Replace(std::span<const Mileage> seasonBlockMileages) {
    // Without clearing first, Add would throw for keys already held, and mileages missing from the
    // new list would stay.
    _dict.Clear();
    for (const auto& [key, amount] : seasonBlockMileages) _dict.Add(key, amount);
}

}
