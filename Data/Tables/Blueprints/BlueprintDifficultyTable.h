#pragma once

#include "Data/Tables/Table.h"

namespace Nimb::Data {

// How a blueprint is cut into steps for those who build it.
struct BlueprintDifficultyRow {
    int Key = 0;
    // The least for this difficulty.
    int BlockCount = 0;
    int SubstepCountPerStep = 0;

    static void Describe(Record<BlueprintDifficultyRow>& record);
};

// The largest blueprints come first.
class BlueprintDifficultyTable : public RowList<BlueprintDifficultyRow> {
public:
    explicit BlueprintDifficultyTable(std::vector<BlueprintDifficultyRow> rows);
    // One step for everything where no row is for so few blocks, which is logged.
    const BlueprintDifficultyRow& GetByBlockCount(int blockCount) const;
};

}
