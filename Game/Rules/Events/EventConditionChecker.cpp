/*
 * Works out from the player's records, the tables and the clock which events are active and which
 * rewards wait in them. GetActivatedEventKeys gathers candidates and puts each through
 * IsActivated, and Find keeps only the mission targets whose event passed. Group states and
 * summaries rest on two shared tests, HasEnoughRewards and IsCompletePrevMissionGroup, by which
 * one mission group opens the next. Results are not kept, so each call reflects the records and
 * the time at that moment.
 */
#include "Game/Rules/Events/EventConditionChecker.h"

#include "Base/Time/ClockUtils.h"
#include "Base/Types/Value.h"
#include "Data/Preferences/SeenMarks.h"
#include "Data/Tables/Events/EventAttendanceTables.h"
#include "Data/Tables/Events/EventDataTable.h"
#include "Data/Tables/Events/EventMissionTables.h"
#include "Game/Rules/Events/IAccountConditionChecker.h"
#include "Model/Records/Events/EventRecordSet.h"

namespace Nimb::Game {

namespace {

// Counts rewards taken, not missions fulfilled: a fulfilled mission whose reward still waits adds
// nothing.
int CountRewardedMembers(const EventMissionGroupRecord& group) {
    return static_cast<int>(std::ranges::count_if(
        group.MemberRecords, [](const auto& member) { return member.second.HasReceivedRewardItems; }));
}

// Events that only tell something have no records.
bool HasNoRecord(EventReferenceType type) {
    return type == EventReferenceType::IntroGroup || type == EventReferenceType::BlueprintVoteGroup;
}

}

EventConditionChecker::Keys EventConditionChecker::GetActivatedEventKeys(std::optional<EventReferenceType> filterType,
                                                                         Finished finished) const {
    std::vector<EventKey> candidates = _events.IterateAllEventKeys();
    // The record set cannot name events without records, so these come from the table. A key
    // listed twice does no harm, as the result is a set.
    for (const EventDataInfo& event : _tables.EventDataTable) {
        if (HasNoRecord(event.EventReferenceType)) candidates.push_back(event.Key);
    }
    Keys keys;
    for (const EventKey& event : candidates) {
        if (IsActivated(event, filterType, finished)) keys.insert(event);
    }
    return keys;
}

bool EventConditionChecker::IsActivated(const EventKey& event, std::optional<EventReferenceType> filterType,
                                        Finished finished) const {
    // An event without a tab is never active, whatever its record or period says.
    if (!_tables.EventTabTable.Exist(event)) return false;
    const EventDataInfo& info = _tables.EventDataTable[event];
    if (filterType && info.EventReferenceType != *filterType) return false;
    // A needed event that has neither a mission nor an attendance record counts as not cleared,
    // and so keeps this one off.
    const auto& needed = info.MissionActiveCondition.ClearEventKey;
    if (needed && !IsClearedEvent(*needed)) return false;
    // With a period the clock alone decides, so a finished mission event stays active until its
    // period ends, even under Hidden.
    if (const auto period = info.Period()) return period->Contains(ClockUtils::Now(_clock));
    // Only mission events without a period can be hidden for being finished, so only they need
    // their record here.
    if (finished == Finished::Listed || info.EventReferenceType != EventReferenceType::MissionGroup) return true;
    return !IsFinished(_events.MissionGroupRecords().At(event));
}

bool EventConditionChecker::IsFinished(const EventMissionRecord& mission) const {
    // An event with several groups, or with none, never counts as finished.
    if (mission.GroupRecords.Count() != 1) return false;
    const EventMissionGroupRecord& group = mission.GroupRecords.begin()->second;
    // A group with a reward of its own is finished once that is received, whatever its members
    // say. Without one, all member rewards must be taken: two of three is not enough, while a
    // group with no members is finished at once.
    if (!_tables.EventMissionGroupTable[group.Key].RewardItems().IsEmpty()) return group.HasReceivedRewardItems;
    return CountRewardedMembers(group) == static_cast<int>(group.MemberRecords.Count());
}

std::vector<EventMissionTarget> EventConditionChecker::Find(PlayEventType eventType,
                                                            std::optional<AccumulatedPropertySubKey> subKey) const {
    // The pair must match exactly: asking without a sub key does not find targets listed under
    // one.
    const std::set<EventMissionTarget>* targets = _missionMap.TryGetValue({eventType, subKey});
    std::vector<EventMissionTarget> active;
    if (!targets) return active;
    // Listed keeps finished missions of events without a period among the results, unlike the
    // default. The set is built once for all targets, since it goes through every event.
    const Keys activated = GetActivatedEventKeys({}, Finished::Listed);
    std::ranges::copy_if(*targets, std::back_inserter(active),
                         [&](const EventMissionTarget& target) { return activated.contains(target.EventKey); });
    return active;
}

bool EventConditionChecker::HasEnoughRewards(const EventMissionGroupRecord& group) const {
    const EventMissionGroupInfo& info = _tables.EventMissionGroupTable[group.Key];
    // With a needed count of 3 in a group of five, the third reward taken is enough, and a count
    // of 0 is met from the start.
    return CountRewardedMembers(group) >= info.MissionGroupClearCondition.MissionMemberGetRewardsCount;
}

// Looks one group back and no further. That group's own reward may still be waiting, since only
// the rewards of its missions are counted.
bool EventConditionChecker::IsCompletePrevMissionGroup(const EventGroupKey& group) const {
    const std::optional<EventGroupKey> previous = _tables.EventDataTable.GetPrevEventGroup(group);
    if (!previous) return true;
    const EventKey& event = _tables.EventDataTable.GetKeyByGroupKey(group);
    // Unlike GetEventMissionGroupState, which copes with absent records, this expects the event
    // and its previous group to have them.
    return HasEnoughRewards(_events.MissionGroupRecords().At(event).GroupRecords.At(*previous));
}

EventMissionGroupState EventConditionChecker::GetEventMissionGroupState(const EventGroupKey& key) const {
    using enum EventMissionGroupState;
    const EventKey& event = _tables.EventDataTable.GetKeyByGroupKey(key);
    const EventMissionRecord* mission = _events.MissionGroupRecords().Find(event);
    const EventMissionGroupRecord* group = mission ? mission->GroupRecords.Find(key) : nullptr;
    // Without a record the group's place decides: the first of an event can be played, a later one
    // is locked.
    if (!group) return _tables.EventDataTable.GetPrevEventGroup(key) ? Locked : Progress;
    // The order matters: a received group would mostly pass the next test too, and would then be
    // offered again as Receivable.
    if (group->HasReceivedRewardItems) return Received;
    if (HasEnoughRewards(*group)) return Receivable;
    return IsCompletePrevMissionGroup(key) ? Progress : Locked;
}

EventConditionSummary EventConditionChecker::Summarize(const EventKey& event) const {
    EventConditionSummary summary{.IsNewEvent = !_checkedEvents.Contains(event)};
    const EventReferenceType type = _tables.EventDataTable[event].EventReferenceType;
    switch (type) {
        case EventReferenceType::IntroGroup:
        case EventReferenceType::BlueprintVoteGroup: return summary;
        case EventReferenceType::AttendanceGroup: {
            const EventAttendanceRecord& attendance = _events.AttendanceRecords().At(event);
            // With 7 days in the tables, attendance day 3 and rewards taken up to day 2, 2 <
            // min(7, 3) holds and a reward waits. The minimum stops this at the last day: on day 9
            // with 7 taken, 7 < 7 is false.
            summary.ExistReceivableMemberReward =
                attendance.ReceivedRewardDay < std::min(CountAttendanceDays(event), attendance.CurrentAttendanceDay);
            return summary;
        }
        case EventReferenceType::MissionGroup:
            for (const auto& [key, group] : _events.MissionGroupRecords().At(event).GroupRecords) {
                // Once a group's own reward is received, its members are no longer looked at.
                if (!group.HasReceivedRewardItems) AddGroup(group, summary);
            }
            return summary;
    }
    // Reached only by a value outside the cases above, as each of them returns.
    ThrowOutOfRange("EventReferenceType", static_cast<int>(type));
}

void EventConditionChecker::AddGroup(const EventMissionGroupRecord& group, EventConditionSummary& summary) const {
    // A group that is still closed offers nothing, even if some of its missions are already
    // fulfilled.
    if (!IsCompletePrevMissionGroup(group.Key)) return;
    const EventMissionGroupInfo& info = _tables.EventMissionGroupTable[group.Key];
    bool areAllRewarded = true;
    for (const auto& [key, member] : group.MemberRecords) {
        if (member.HasReceivedRewardItems) continue;
        areAllRewarded = false;
        // Flags are only ever raised here, so the findings of several groups add up in one
        // summary.
        if (_conditions->IsFulfilled(key)) {
            summary.ExistReceivableMemberReward = true;
        } else if (info.NextMissionMemberActivationType == MissionEventGroupActivationType::ForwardOrder) {
            // In forward order an unfulfilled mission closes those after it. With the first
            // rewarded, the second unfulfilled and the third fulfilled, the third is not reported,
            // while under another activation type it would be.
            return;
        }
    }
    if (areAllRewarded && !info.RewardItems().IsEmpty()) summary.ExistReceivableGroupReward = true;
}

int EventConditionChecker::CountAttendanceDays(const EventKey& event) const {
    int days = 0;
    for (const EventGroupKey& group : _tables.EventDataTable[event].EventReferenceKeys) {
        // The days of all groups are added up: groups of 7 and 5 days make 12.
        days += static_cast<int>(_tables.EventAttendanceGroupTable[group].EventAttendanceMemberKeys.size());
    }
    return days;
}

bool EventConditionChecker::IsClearedEvent(const EventKey& event) const {
    if (const EventMissionRecord* mission = _events.MissionGroupRecords().Find(event)) {
        // Stricter than the test that opens the next group: where a group has its own reward, that
        // must have been received too.
        return std::ranges::all_of(mission->GroupRecords, [this](const auto& entry) {
            const EventMissionGroupRecord& group = entry.second;
            const bool hasReward = !_tables.EventMissionGroupTable[group.Key].RewardItems().IsEmpty();
            return HasEnoughRewards(group) && (!hasReward || group.HasReceivedRewardItems);
        });
    }
    const EventAttendanceRecord* attendance = _events.AttendanceRecords().Find(event);
    // Attendance is cleared when the last day's reward is taken; merely having attended is not
    // enough.
    return attendance && attendance->ReceivedRewardDay >= CountAttendanceDays(event);
}

}
