#pragma once

#include "Base/Records/RewardItems.h"
#include "Data/Tables/Table.h"

namespace Nimb::Data {

// An amount of experience that pays a reward.
struct CreatorExpInfo {
    Base::CreatorExp CreatorExp;
    Base::RewardItems RewardItems;

    static void Describe(Record<CreatorExpInfo>& record);
};

// The least experience comes first. A missing key throws a KeyNotFoundException.
class CreatorExpTable : public SimpleKeyValueTable<CreatorExpTable, CreatorExpInfo, &CreatorExpInfo::CreatorExp> {
public:
    using SimpleKeyValueTable::SimpleKeyValueTable;
    // The next one to reach, or the last one. Null for an empty table.
    const CreatorExpInfo* GetLastExpInfo(CreatorExp exp) const;
};

}
