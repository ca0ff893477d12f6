#include "Data/Tables/Shops/PurchasableCountResetInfo.h"

#include "Data/Tables/TableRules.h"
#include "Engine/Records/Record.h"

namespace Nimb::Data {

void PurchasableCountResetInfo::Describe(Record<PurchasableCountResetInfo>& record) {
    record.Field<&PurchasableCountResetInfo::Type>();
    record.Field<&PurchasableCountResetInfo::PeriodHour>().With(
        TV::RequiredIf(Where("Type", "==", PurchasableCountResetType::Dynamic)));
}

}
