#include "Data/Tables/Interface/FunnelLogTable.h"

namespace Nimb::Data {

void FunnelLogInfo::Describe(Record<FunnelLogInfo>& record) {
    record.Field("Key", &FunnelLogInfo::Key);
    record.Field("Name", &FunnelLogInfo::Name);
    record.Field("Code", &FunnelLogInfo::Code);
    record.Field("Status", &FunnelLogInfo::Status);
    record.Field("Sequence", &FunnelLogInfo::Sequence);
}

FunnelLogInfo FunnelLogTable::CreateErrorInfo(const FunnelLogKey&) {
    return {FunnelLogKey("Error"), {}, "Error", FunnelStatus::Begin, 99'999'999};
}

const RegisterTable<FunnelLogTable> registeredFunnelLogTable(5, "Funnel_Log");

}
