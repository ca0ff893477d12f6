/*
 * Works out how far one building has come in the creator challenge. It first rules out buildings
 * that are not the target, then picks the step from whether a theme is chosen, and counts the
 * blocks of the structure against the lists in the settings.
 */
#include "Game/Rules/Structures/CreatorChallengeBuildSummaryService.h"

#include "Data/Tables/Creators/CreatorChallengeTables.h"
#include "Data/Tables/Creators/CreatorSettings.h"
#include "Model/Records/Buildings/SegmentRecord.h"
#include "Model/Records/Creators/CreatorRecords.h"

namespace Nimb::Game {

namespace {

// Counts nodes, not different keys: three nodes of one listed block give 3, even if the list names
// that key twice.
int CountBlocksOf(const StructureModel& structure, const std::vector<BlockKey>& list) {
    return static_cast<int>(std::ranges::count_if(
        structure, [&](const BlockNode& node) { return std::ranges::count(list, node.BlockKey) > 0; }));
}

}

CreatorChallengeBuildSummary CreatorChallengeBuildSummaryService::Summarize(const SegmentRecord& segment) const {
    if (_challenge.IsCompleted() || _challenge.TargetSegmentGuid() != segment.Guid) return {};
    using enum CreatorChallengeBuildSummary::ResultType;
    return {.Type = _challenge.ThemeKey() ? BuildMode : SelectTheme,
            .SegmentRecord = &segment,
            .SelectedThemeKey = _challenge.ThemeKey(),
            .ProgressDict = CreateProgressDict(_settings, _blockLists, segment.Structure)};
}

CreatorChallengeBuildSummary::ProgressMap CreatorChallengeBuildSummaryService::CreateProgressDict(
    const CreatorSettings& settings, const CreatorChallengeBlockListTable& blockLists,
    const std::optional<StructureModel>& structure) {
    CreatorChallengeBuildSummary::ProgressMap progress;
    for (const auto& condition : settings.CreatorChallenge.CompleteCondition) {
        // A building without a structure still gets its entries, with 0 as the current count.
        const int current = structure ? CountBlocksOf(*structure, blockLists[condition.BlockListKey].BlockKeys) : 0;
        // The count is not capped, so 12 blocks where 10 are required are kept as 12.
        progress.Set(condition.BlockListKey, {current, condition.Count});
    }
    return progress;
}

}
