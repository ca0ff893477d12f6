/*
 * Puts the answers of an account checker together for whole lists of conditions. The start of a
 * quest group builds on All and Any, and the list of progress keeps one entry for each condition.
 */
#include "Game/Quests/Conditions/AccountPlayConditionCheckerUtils.h"

#include <algorithm>

#include "Data/Tables/Quests/QuestGroupTable.h"

namespace Nimb::Game::AccountPlayConditionCheckerUtils {

bool All(const IAccountConditionChecker& checker, std::span<const PlayCondition> conditions) {
    return std::ranges::all_of(conditions, [&](const auto& condition) { return checker.IsFulfilled(condition); });
}

bool Any(const IAccountConditionChecker& checker, std::span<const PlayCondition> conditions) {
    // The test for an empty list is needed, as any_of gives false for one, and a group without
    // alternatives could then never start.
    return conditions.empty() ||
           std::ranges::any_of(conditions, [&](const auto& condition) { return checker.IsFulfilled(condition); });
}

bool IsFulfillStartCondition(const IAccountConditionChecker& checker, const QuestGroupInfo& group) {
    return All(checker, group.AndCondition) && Any(checker, group.OrCondition);
}

std::vector<PlayConditionProgress> GetProgress(const IAccountConditionChecker& checker,
                                               std::span<const PlayCondition> userConditions,
                                               std::span<const PlayCondition> collectingConditions) {
    std::vector<PlayConditionProgress> progress;
    for (const PlayCondition& condition : userConditions) progress.push_back(checker.GetProgress(condition));
    // With two user conditions and three collecting ones the result has five entries, and the
    // collecting ones begin at index 2.
    for (const PlayCondition& condition : collectingConditions) progress.push_back(checker.GetProgress(condition));
    return progress;
}

}
