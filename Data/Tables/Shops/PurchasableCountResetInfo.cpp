#include "Data/Tables/Shops/PurchasableCountResetInfo.h"

#include "Data/Tables/TableRules.h"
#include "Engine/Records/Record.h"

namespace Nimb::Data {

void PurchasableCountResetInfo::Describe(Record<PurchasableCountResetInfo>& record) {
    record.Field("Type", &PurchasableCountResetInfo::Type);
    record.Field("PeriodHour", &PurchasableCountResetInfo::PeriodHour)
        .With(TV::RequiredIf(Where("Type", "==", PurchasableCountResetType::Dynamic)));
}

}
