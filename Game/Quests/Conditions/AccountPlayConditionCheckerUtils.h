/*
 * Declares helpers that judge lists of conditions through any IAccountConditionChecker, so they
 * hold no state of their own.
 */
#pragma once

#include <span>
#include <vector>

#include "Game/Quests/Fwd.h"
#include "Game/Rules/Events/IAccountConditionChecker.h"

namespace Nimb::Data {
struct QuestGroupInfo;
}

// Lists of conditions. An empty one holds.
namespace Nimb::Game::AccountPlayConditionCheckerUtils {

bool All(const IAccountConditionChecker& checker, std::span<const PlayCondition> conditions);
bool Any(const IAccountConditionChecker& checker, std::span<const PlayCondition> conditions);
// Needs every AndCondition and at least one OrCondition. A group that has neither can start at
// once.
bool IsFulfillStartCondition(const IAccountConditionChecker& checker, const QuestGroupInfo& group);
// The user's conditions come first.
std::vector<PlayConditionProgress> GetProgress(const IAccountConditionChecker& checker,
                                               std::span<const PlayCondition> userConditions,
                                               std::span<const PlayCondition> collectingConditions = {});

}
