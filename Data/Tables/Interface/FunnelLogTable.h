#pragma once

#include "Base/Types/PlayerKeys.h"
#include "Data/Tables/Table.h"

namespace Nimb::Data {

enum class FunnelStatus { Begin, End };

// A step of a funnel, as it is sent to the analysis service.
struct FunnelLogInfo {
    FunnelLogKey Key;
    std::string Name, Code;
    FunnelStatus Status = FunnelStatus::Begin;
    int Sequence = 0;

    static void Describe(Record<FunnelLogInfo>& record);
};

class FunnelLogTable : public DictionaryTable<FunnelLogTable, FunnelLogInfo> {
public:
    using DictionaryTable::DictionaryTable;
    static FunnelLogInfo CreateErrorInfo(const FunnelLogKey& key);
};

}
