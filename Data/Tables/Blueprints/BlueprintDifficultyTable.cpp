/*
 * Finds the difficulty of a blueprint from its block count. The constructor sorts the rows by
 * falling block count, and the lookup depends on that order.
 */
#include "Data/Tables/Blueprints/BlueprintDifficultyTable.h"

namespace Nimb::Data {

void BlueprintDifficultyRow::Describe(Record<BlueprintDifficultyRow>& record) {
    using Self = BlueprintDifficultyRow;
    record.Fields<&Self::Key, &Self::BlockCount, &Self::SubstepCountPerStep>();
}

BlueprintDifficultyTable::BlueprintDifficultyTable(std::vector<BlueprintDifficultyRow> rows)
    : RowList(SortRows(std::move(rows), &BlueprintDifficultyRow::BlockCount, std::greater())) {}

const BlueprintDifficultyRow& BlueprintDifficultyTable::GetByBlockCount(int blockCount) const {
    static const BlueprintDifficultyRow fallback{-1, 0, 100'000};
    for (const BlueprintDifficultyRow& row : *this) {
        // With rows for 500, 100 and 0, a count of 120 gets 100. In rising order, 0 would match
        // first.
        if (row.BlockCount <= blockCount) return row;
    }
    DebugLogger("BlueprintDifficultyTable").CaseNotHandled(blockCount);
    return fallback;
}

const RegisterTable<BlueprintDifficultyTable> registeredBlueprintDifficultyTable("Blueprint_DifficultyTag");

}
