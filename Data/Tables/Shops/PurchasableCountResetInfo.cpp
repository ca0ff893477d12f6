/*
 * Describes when a purchase count resets, asking for a period just where the type needs one.
 */
#include "Data/Tables/Shops/PurchasableCountResetInfo.h"

#include "Data/Tables/TableRules.h"
#include "Engine/Records/Record.h"

namespace Nimb::Data {

void PurchasableCountResetInfo::Describe(Record<PurchasableCountResetInfo>& record) {
    using Self = PurchasableCountResetInfo;
    record.Fields<&Self::Type>();
    // Daily and weekly resets may leave the hours at 0.
    record.Field<&Self::PeriodHour>().With(TV::RequiredIf(Where("Type", "==", PurchasableCountResetType::Dynamic)));
}

}
