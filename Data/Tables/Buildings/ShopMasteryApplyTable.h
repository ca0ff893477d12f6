#pragma once

#include "Base/Types/BuildingKeys.h"
#include "Data/Tables/Table.h"

namespace Nimb::Data {

// What shops of a tier produce at each level of mastery, from level 0 on.
struct ShopMasteryApplyInfo {
    Base::BuildingTier BuildingTier;
    std::vector<int> BaseRewardStack, BaseMaxStorage;

    static void Describe(Record<ShopMasteryApplyInfo>& record);
};

class ShopMasteryApplyTable
    : public DictionaryTable<ShopMasteryApplyTable, ShopMasteryApplyInfo, &ShopMasteryApplyInfo::BuildingTier> {
public:
    using DictionaryTable::DictionaryTable;
    static ShopMasteryApplyInfo CreateErrorInfo(BuildingTier) { return {}; }
};

}
