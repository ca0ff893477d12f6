#include "Data/Tables/Interface/FunnelLogTable.h"

namespace Nimb::Data {

void FunnelLogInfo::Describe(Record<FunnelLogInfo>& record) {
    record.Field<&FunnelLogInfo::Key>();
    record.Field<&FunnelLogInfo::Name>();
    record.Field<&FunnelLogInfo::Code>();
    record.Field<&FunnelLogInfo::Status>();
    record.Field<&FunnelLogInfo::Sequence>();
}

FunnelLogInfo FunnelLogTable::CreateErrorInfo(const FunnelLogKey&) {
    return {FunnelLogKey("Error"), {}, "Error", FunnelStatus::Begin, 99'999'999};
}

const RegisterTable<FunnelLogTable> registeredFunnelLogTable("Funnel_Log");

}
