#pragma once

#include "Base/Types/Amounts.h"
#include "Data/Tables/Table.h"

namespace Nimb::Data {

// Blueprints rise as they sell.
struct BlueprintGradeInfo {
    struct BlueprintGradeUpReward {
        Base::CreatorExp CreatorExp;

        static void Describe(Record<BlueprintGradeUpReward>& record);
    };

    int Index = 0;
    std::string BlueprintGrade;
    int RequiredSellingCount = 0;
    BlueprintGradeUpReward GradeUpReward;

    static void Describe(Record<BlueprintGradeInfo>& record);
};

// The lowest grade comes first. A missing one throws a KeyNotFoundException.
class BlueprintGradeTable
    : public SimpleKeyValueTable<BlueprintGradeTable, BlueprintGradeInfo, &BlueprintGradeInfo::Index> {
public:
    using SimpleKeyValueTable::SimpleKeyValueTable;

    // The grade of a blueprint that was sold so many times.
    int CalculateGrade(int buyCount) const;
    // How many sales the next grade takes, or the highest one when it is reached.
    int CalculateNextGradeRequirement(int buyCount) const;
};

}
