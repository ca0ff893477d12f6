/*
 * Counts the blocks of the challenge as they come and go. Signals from the structure lead to
 * ApplyBlockCount, which changes the count of one list and reports the new overall state.
 */
#include "Features/BuildMode/CreatorChallenge/CreatorChallengeBuildProgress.h"

#include <algorithm>

#include "Data/Tables/Creators/CreatorChallengeTables.h"
#include "Features/BuildMode/Structures/StructureManagerSystem.h"

namespace Nimb::Game {

CreatorChallengeBuildProgress::CreatorChallengeBuildProgress(StructureManagerSystem& blocks,
                                                             const CreatorSettings& settings,
                                                             const CreatorChallengeBlockListTable& blockLists)
    : _settings(settings), _blockLists(blockLists) {
    _subscriptions += blocks.AfterAdd.Subscribe([this](const auto& block, Entity) { ApplyBlockCount(block.Key, 1); });
    _subscriptions +=
        blocks.BeforeRemove.Subscribe([this](const auto& block, Entity) { ApplyBlockCount(block.Key, -1); });
}

bool CreatorChallengeBuildProgress::CheckComplete(const Condition& condition) const {
    // A list without an entry has had no block yet and counts as 0.
    const int* current = _currentCount.Find(condition.BlockListKey);
    return (current ? *current : 0) >= condition.Count;
}

bool CreatorChallengeBuildProgress::IsComplete() const {
    // With no conditions at all this is true.
    return std::ranges::all_of(Conditions(), [this](const Condition& condition) { return CheckComplete(condition); });
}

void CreatorChallengeBuildProgress::ApplyBlockCount(BlockKey block, int change) {
    const auto counted = std::ranges::find_if(Conditions(), [&](const Condition& condition) {
        return std::ranges::count(_blockLists[condition.BlockListKey].BlockKeys, block) > 0;
    });
    // A block on none of the lists changes nothing and raises no event.
    if (counted == Conditions().end()) return;
    _currentCount[counted->BlockListKey] += change;
    // Raised on each counted change, even if the overall state stays the same, so that single
    // conditions can be shown anew.
    OnUpdateComplete(IsComplete());
}

}
