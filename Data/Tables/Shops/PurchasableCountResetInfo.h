#pragma once

#include "Data/Tables/Fwd.h"

namespace Nimb::Data {

// The week begins on Monday. Dynamic: some hours after the purchase that used up the count.
enum class PurchasableCountResetType { None, StaticDaily, StaticWeekly, Dynamic };

// When players can buy something again that they have bought as often as they may.
struct PurchasableCountResetInfo {
    PurchasableCountResetType Type = PurchasableCountResetType::None;
    int PeriodHour = 0;

    static void Describe(Record<PurchasableCountResetInfo>& record);
};

}
