/*
 * Turns a condition, or a mission of an event, into progress measured against the player's
 * account. A plain condition is tried as a yes-or-no question, then as a collecting one, then as a
 * count, and the first that fits answers. A mission whose condition does not collect goes the same
 * way, while a collecting one reads the count in its own event record. The answers come from the
 * AccountState held by reference, which must outlive the checker.
 */
#include "Game/Quests/Conditions/AccountConditionChecker.h"

#include "Base/Records/PlayCondition.h"
#include "Base/Types/DebugLogger.h"
#include "Data/Tables/Events/EventDataTable.h"
#include "Data/Tables/Events/EventMissionTables.h"
#include "Data/Tables/Quests/PlayerHomeLevelTable.h"
#include "Game/Quests/Conditions/AccountPlayConditionCheckerUtils.h"
#include "Model/Records/RecordCollection.h"
#include "Network/World/ArchivedAttractionRepo.h"

namespace Nimb::Game {

namespace {

constexpr DebugLogger accountConditionLogger("AccountConditionChecker");

// Cuts off what goes beyond the need: with 5 needed, a count of 7 becomes 5 of 5, while 3 stays 3
// of 5.
PlayConditionProgress CreateCapped(const PlayCondition& condition, int count) {
    const int needed = condition.NeedValueAsInt();
    return PlayConditionProgress::Create(condition.Operator(), std::min(count, needed), needed);
}

// Some deeds are counted apart by what they concern.
std::string SubKeyOf(const PlayCondition& condition) {
    using enum PlayEventType;
    // The two spending events parse Value1 and write it out again as a key or the name of a
    // currency, while the blueprint and building events take Value1 as it stands.
    switch (condition.Key) {
        case Home_SpendFunctionalItem: return PlayConditionUtils::GetValue1AsFunctionalItemKey(condition).ToString();
        case Home_SpendCurrencyItem: return EnumName(PlayConditionUtils::GetValue1AsItemCurrencyType(condition));
        case Home_BuyBlueprintMagazineCategoryKey:
        case Home_RunningSegmentCountByBlueprintAttractionBuildingKey:
        case Home_RunningSegmentCountByCreateAttractionBuildingKey: return condition.Value1;
        default: return "";
    }
}

}

AccountConditionChecker::AccountConditionChecker(const AccountState& state) : _state(state) {
    // The count of attractions misses the archived ones until the answer is there.
    state.ArchivedAttractions.GetTotalArchivedAttractionCountAsync();
}

PlayConditionProgress AccountConditionChecker::GetProgress(const PlayCondition& condition) const {
    // FindQuestion returns null for an event that is no question, and the search goes on below.
    if (const auto isTrue = AccountCounts::FindQuestion(condition.Key)) {
        return PlayConditionProgress(isTrue(_state, condition));
    }
    if (PlayConditionTypeUtils::IsCollecting(condition.Key)) return GetHomeMissionProgress(condition);
    // Stays at -1 if no branch finds a count, which tells an unknown event from a true count of 0.
    std::int64_t count = -1;
    if (condition.Key == PlayEventType::HomeLevelUpConditionSatisfied) {
        // The bool becomes 1 or 0 and is then compared with the needed value like any other count.
        count = IsHomeLevelUpSatisfied();
    } else if (const auto countOf = AccountCounts::FindCount(condition.Key)) {
        count = countOf(_state, condition);
    } else {
        accountConditionLogger.CaseNotHandled(condition.Key);
    }
    return PlayConditionProgress::Create(condition.Operator(), count, condition.NeedValueAsInt());
}

PlayConditionProgress AccountConditionChecker::GetHomeMissionProgress(const PlayCondition& condition) const {
    return CreateCapped(condition,
                        _state.Records.HomeMissionCollectingRecordSet.Get(condition.Key, SubKeyOf(condition)));
}

bool AccountConditionChecker::IsHomeLevelUpSatisfied() const {
    const PlayerHomeLevelInfo& home = _state.HomeLevels[_state.Records.User.Level];
    // Both lists go back through this same checker, and the second is not looked at if the first
    // fails.
    return AccountPlayConditionCheckerUtils::All(*this, home.UserCondition) &&
           AccountPlayConditionCheckerUtils::All(*this, home.CollectingCondition);
}

PlayConditionProgress AccountConditionChecker::GetProgress(const EventMissionKey& mission) const {
    const EventMissionMemberInfo& info = _state.EventMissions[mission];
    // The data may have lost the mission since it was played.
    if (!info.Condition()) return PlayConditionProgress(false);
    const PlayCondition& condition = *info.Condition();
    if (!info.IsCollectingCondition()) return GetProgress(condition);
    const EventGroupKey& groupKey = _state.EventMissionGroups.GetGroupKeyByMissionKey(mission);
    const auto& events = _state.Records.EventRecordSet.MissionGroupRecords();
    // The record is reached in three steps, from event to group to member. Each may be missing,
    // and then the pointers after it are null too and the count below is 0.
    const EventMissionRecord* event = events.Find(_state.Events.GetKeyByGroupKey(groupKey));
    const EventMissionGroupRecord* group = event ? event->GroupRecords.Find(groupKey) : nullptr;
    const EventMissionMemberRecord* member = group ? group->MemberRecords.Find(mission) : nullptr;
    // This event is done after one time, whatever the condition needs: a CompleteCount of 3 gives
    // 1 of 1. Without a member record it takes the common way below.
    if (member && condition.Key == PlayEventType::Event_OnceSpecialBlockInteractionInPipoControlMode_ClientCheckOnly) {
        return {std::min(member->CompleteCount, 1), 1};
    }
    return CreateCapped(condition, member ? member->CompleteCount : 0);
}

}
