#include "Data/Tables/Blueprints/BlueprintDifficultyTable.h"

#include <algorithm>

namespace Nimb::Data {

namespace {

std::vector<BlueprintDifficultyRow> Sort(std::vector<BlueprintDifficultyRow> rows) {
    std::ranges::stable_sort(rows, std::greater(), &BlueprintDifficultyRow::BlockCount);
    return rows;
}

}

void BlueprintDifficultyRow::Describe(Record<BlueprintDifficultyRow>& record) {
    record.Field("Key", &BlueprintDifficultyRow::Key);
    record.Field("BlockCount", &BlueprintDifficultyRow::BlockCount);
    record.Field("SubstepCountPerStep", &BlueprintDifficultyRow::SubstepCountPerStep);
}

BlueprintDifficultyTable::BlueprintDifficultyTable(std::vector<BlueprintDifficultyRow> rows)
    : RowList(Sort(std::move(rows))) {}

const BlueprintDifficultyRow& BlueprintDifficultyTable::GetByBlockCount(int blockCount) const {
    static const BlueprintDifficultyRow fallback{-1, 0, 100'000};
    for (const BlueprintDifficultyRow& row : *this) {
        if (row.BlockCount <= blockCount) return row;
    }
    DebugLogger("BlueprintDifficultyTable").CaseNotHandled(blockCount);
    return fallback;
}

const RegisterTable<BlueprintDifficultyTable> registered(60, "Blueprint_DifficultyTag");

}
