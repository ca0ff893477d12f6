/*
 * Describes attendance events as groups that list their members by key, with the reward kept on
 * the member, and registers both tables.
 */
#include "Data/Tables/Events/EventAttendanceTables.h"

namespace Nimb::Data {

void EventAttendanceGroupInfo::Describe(Record<EventAttendanceGroupInfo>& record) {
    using Self = EventAttendanceGroupInfo;
    record.Field<&Self::Key>().With(TV::Key());
    // The column name is singular, but it fills a list; its keys must exist in the member table.
    record.Field("EventAttendanceMemberKey", &Self::EventAttendanceMemberKeys)
        .With(TV::TableKeyRef<EventAttendanceMemberTable>());
}

void EventAttendanceMemberInfo::Describe(Record<EventAttendanceMemberInfo>& record) {
    using Self = EventAttendanceMemberInfo;
    record.Field<&Self::Key>().With(TV::Key());
    // A member's reward is held to a single item.
    record.Field("RewardItems", &Self::_rewardItems).With(TV::SingleRewardItems());
}

EventAttendanceMemberInfo EventAttendanceMemberTable::CreateErrorInfo(const EventAttendanceKey&) {
    EventAttendanceMemberInfo info;
    // The key is the fixed text "Error", not the one asked for, and the reward stays empty.
    info.Key = EventAttendanceKey("Error");
    return info;
}

const RegisterTable<EventAttendanceGroupTable> registeredEventAttendanceGroupTable("Event_AttendanceGroup");
const RegisterTable<EventAttendanceMemberTable> registeredEventAttendanceMemberTable("Event_AttendanceMember");

}
