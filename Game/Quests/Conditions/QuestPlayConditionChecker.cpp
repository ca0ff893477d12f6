/*
 * Checks conditions for quests, finds the next quest group to start, and tests the day of the
 * week. A quest's own collecting conditions are measured by its record, and the others are passed
 * on to the account checker, which the search for a group uses as well.
 */
#include "Game/Quests/Conditions/QuestPlayConditionChecker.h"

#include <algorithm>

#include "Base/Records/PlayCondition.h"
#include "Base/Time/ClockUtils.h"
#include "Data/Tables/Quests/QuestGroupTable.h"
#include "Game/Quests/Conditions/AccountPlayConditionCheckerUtils.h"
#include "Model/Records/Quests/QuestRecordSet.h"

namespace Nimb::Game {

std::vector<PlayConditionProgress> IQuestPlayConditionChecker::GetProgress(
    const QuestRecord& quest, std::span<const PlayCondition> conditions) const {
    std::vector<PlayConditionProgress> progress;
    for (const PlayCondition& condition : conditions) progress.push_back(GetProgress(quest, condition));
    return progress;
}

bool IQuestPlayConditionChecker::IsFulfilled(const QuestRecord& quest,
                                             std::span<const PlayCondition> conditions) const {
    // Stops at the first condition that is not fulfilled. An empty list counts as fulfilled.
    return std::ranges::all_of(conditions,
                               [&](const auto& condition) { return GetProgress(quest, condition).IsFulfilled(); });
}

PlayConditionProgress QuestPlayConditionChecker::GetProgress(const QuestRecord& quest,
                                                             const PlayCondition& condition) const {
    if (!PlayConditionTypeUtils::IsCollecting(condition.Key)) return _account.GetProgress(condition);
    // What is collected belongs to this one quest, so two quests with the same condition can stand
    // at different values.
    return condition.CreateProgress(quest.GetProgressValueForPlayCondition(condition));
}

std::optional<QuestGroupKey> QuestGroupStartChecker::TryGetStartableQuestGroupKey(const QuestRecordSet& quests) const {
    // By their places: a condition that names a missing group lets the table grow.
    for (QuestGroupKey key(1); key.ToIndex() < _groups.Count(); key = key.Next()) {
        const QuestGroupInfo& group = _groups[key];
        // These cheap tests come first, so the conditions of broken or already started groups are
        // not worked out.
        if (group.IsError || !quests.IsNotStarted(group.Key)) continue;
        // The first match in the order of the table wins, even if later groups could start too.
        if (AccountPlayConditionCheckerUtils::IsFulfillStartCondition(_account, group)) return group.Key;
    }
    return {};
}

bool GlobalConditionChecker::IsGlobalCondition(const PlayCondition& condition) const {
    return condition.Key == PlayEventType::WeekDay;
}

bool GlobalConditionChecker::IsFulfilled(const PlayCondition& condition) const {
    // Callers with a mixed list have to ask IsGlobalCondition first.
    if (!IsGlobalCondition(condition)) throw ArgumentOutOfRangeException("Key: " + EnumName(condition.Key));
    // The day is taken in local time, so it turns at local midnight.
    const int today = ClockUtils::Now(_clock).ToLocalDateTime().DayOfWeek();
    return PlayConditionUtils::GetValue1AsInt(condition) == today;
}

}
