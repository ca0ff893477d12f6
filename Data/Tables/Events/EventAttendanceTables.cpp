#include "Data/Tables/Events/EventAttendanceTables.h"

namespace Nimb::Data {

void EventAttendanceGroupInfo::Describe(Record<EventAttendanceGroupInfo>& record) {
    record.Field<&EventAttendanceGroupInfo::Key>().With(TV::Key());
    record.Field("EventAttendanceMemberKey", &EventAttendanceGroupInfo::EventAttendanceMemberKeys)
        .With(TV::TableKeyRef<EventAttendanceMemberTable>());
}

void EventAttendanceMemberInfo::Describe(Record<EventAttendanceMemberInfo>& record) {
    record.Field<&EventAttendanceMemberInfo::Key>().With(TV::Key());
    record.Field("RewardItems", &EventAttendanceMemberInfo::_rewardItems).With(TV::SingleRewardItems());
}

EventAttendanceMemberInfo EventAttendanceMemberTable::CreateErrorInfo(const EventAttendanceKey&) {
    EventAttendanceMemberInfo info;
    info.Key = EventAttendanceKey("Error");
    return info;
}

const RegisterTable<EventAttendanceGroupTable> registeredEventAttendanceGroupTable("Event_AttendanceGroup");
const RegisterTable<EventAttendanceMemberTable> registeredEventAttendanceMemberTable("Event_AttendanceMember");

}
