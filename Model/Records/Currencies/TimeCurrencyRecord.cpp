/*
 * Keeps amount, last update time and purchase counts for each currency that refills by itself. The
 * default constructor creates all entries, and the other methods only change existing ones.
 */
#include "Model/Records/Currencies/TimeCurrencyRecord.h"

#include "Base/Records/ItemCurrencies.h"
#include "Protocol/Conversions.h"
#include "Protocol/Entities/ItemUpdateResult.pb.h"

namespace Nimb::Model {

TimeCurrencyRecord::TimeCurrencyRecord() {
    for (const TimeCurrencyType type : TimeCurrencyTypeUtils::All) _dict.Add(type, TimeCurrency());
}

// The delegated constructor runs first, so a currency that the server leaves out stays at 0
// without an update time.
TimeCurrencyRecord::TimeCurrencyRecord(const ProtoList<Protocol::ProtoTimeCurrencyInfo>& infos) : TimeCurrencyRecord() {
    for (const auto& info : infos) {
        Set(Protocol::ToTimeCurrencyType(info.timecurrencytype()), info.amount(),
            UtcTime(info.lastupdatetimemillisec()));
    }
}

// Leaves the purchase counts alone, as they arrive separately through InitPurchaseCount.
void TimeCurrencyRecord::Set(TimeCurrencyType type, std::int64_t value, std::optional<UtcTime> lastUpdateTime) {
    TimeCurrency& currency = (*this)[type];
    currency.Amount = value;
    currency.LastUpdatedTime = lastUpdateTime;
}

void TimeCurrencyRecord::InitPurchaseCount(std::span<const TimeCurrencyPurchaseCount> counts) {
    // An empty list also marks the counts as known; they then stay as they are.
    _initializedPurchaseCount = true;
    for (const auto& [type, advertisement, crystal] : counts) SetPurchaseCount(type, advertisement, crystal);
}

// Overwrites both counts, whereas IncreasePurchaseCount adds one to the count of the chosen way to
// pay.
void TimeCurrencyRecord::SetPurchaseCount(TimeCurrencyType type, int advertisement, int crystal) {
    TimeCurrency& currency = (*this)[type];
    currency.AdvertisementPurchaseCount = advertisement;
    currency.CrystalPurchaseCount = crystal;
}

void TimeCurrencyRecord::IncreasePurchaseCount(TimeCurrencyType type, TimeCurrencyPayKind payKind) {
    TimeCurrency& currency = (*this)[type];
    switch (payKind) {
        case TimeCurrencyPayKind::Advertisement: ++currency.AdvertisementPurchaseCount; break;
        case TimeCurrencyPayKind::Crystal: ++currency.CrystalPurchaseCount; break;
    }
}

}
