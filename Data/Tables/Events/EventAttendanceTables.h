/*
 * Holds the rows of attendance events: a group lists the keys of its members, and each member
 * carries a reward. The group table indexes its rows by member as well, so a member key leads back
 * to its group, while the same key finds the reward in the member table.
 */
#pragma once

#include "Base/Records/RewardItems.h"
#include "Base/Types/ProgressKeys.h"
#include "Data/Tables/Events/EventGroupTable.h"

// Rewards for coming back during an event.
namespace Nimb::Data {

struct EventAttendanceGroupInfo {
    EventGroupKey Key;
    std::vector<EventAttendanceKey> EventAttendanceMemberKeys;

    static void Describe(Record<EventAttendanceGroupInfo>& record);
};

class EventAttendanceGroupTable
    : public EventGroupTable<EventAttendanceGroupTable, EventAttendanceGroupInfo, EventAttendanceKey,
                             &EventAttendanceGroupInfo::EventAttendanceMemberKeys> {
public:
    using EventGroupTable::EventGroupTable;
};

class EventAttendanceMemberInfo {
public:
    EventAttendanceKey Key;

    RewardGroup RewardItems() const { return _rewardItems.ToRewardGroup(); }
    // A reference into this row, so it must not outlive the row, whereas RewardItems hands out a
    // group by value.
    const Base::RewardItems& PaidItems() const { return _rewardItems; }
    static void Describe(Record<EventAttendanceMemberInfo>& record);

private:
    Base::RewardItems _rewardItems;
};

class EventAttendanceMemberTable : public DictionaryTable<EventAttendanceMemberTable, EventAttendanceMemberInfo> {
public:
    using DictionaryTable::DictionaryTable;
    static EventAttendanceMemberInfo CreateErrorInfo(const EventAttendanceKey& key);
};

}
