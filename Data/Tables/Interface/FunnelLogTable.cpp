#include "Data/Tables/Interface/FunnelLogTable.h"

namespace Nimb::Data {

void FunnelLogInfo::Describe(Record<FunnelLogInfo>& record) {
    using Self = FunnelLogInfo;
    record.Fields<&Self::Key, &Self::Name, &Self::Code, &Self::Status, &Self::Sequence>();
}

// Ignores the key it is given, so the result is the same for any key.
FunnelLogInfo FunnelLogTable::CreateErrorInfo(const FunnelLogKey&) {
    return {FunnelLogKey("Error"), {}, "Error", FunnelStatus::Begin, 99'999'999};
}

const RegisterTable<FunnelLogTable> registeredFunnelLogTable("Funnel_Log");

}
