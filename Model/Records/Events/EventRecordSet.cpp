/*
 * Builds the player's event records from the server's messages. Each record's constructor reads
 * its own children through ReadEventRecords, so one call on the outer list builds the whole tree
 * of events, groups and missions. New mission infos replace that tree and raise
 * OnUpdateMissionRecord, while attendance infos replace theirs without telling anyone.
 */
#include "Model/Records/Events/EventRecordSet.h"

#include "Protocol/Entities/InGameEvent.pb.h"
#include "Protocol/Services/UserService.pb.h"

namespace Nimb::Model {

namespace {

// Throws an ArgumentException when a key comes twice.
template <class Record, class Key, class Message>
Dictionary<Key, Record> ReadEventRecords(const ProtoList<Message>& messages) {
    Dictionary<Key, Record> records;
    for (const Message& message : messages) records.Add(Key(message.key()), Record(message));
    return records;
}

}

EventMissionMemberRecord::EventMissionMemberRecord(const Protocol::ProtoMissionEventMemberInfo& info)
    : Key(info.key()), HasReceivedRewardItems(info.hasreceivedrewarditems()), CompleteCount(info.completecount()) {}

EventMissionGroupRecord::EventMissionGroupRecord(const Protocol::ProtoMissionEventGroupInfo& info)
    : Key(info.key()),
      MemberRecords(ReadEventRecords<EventMissionMemberRecord, EventMissionKey>(info.members())),
      HasReceivedRewardItems(info.hasreceivedrewarditems()) {}

EventMissionRecord::EventMissionRecord(const Protocol::ProtoMissionEventInfo& info)
    : Key(info.key()), GroupRecords(ReadEventRecords<EventMissionGroupRecord, EventGroupKey>(info.groups())) {}

// The pointers lead into the group dictionaries, so they must not be used after the next
// UpdateMissionRecords.
std::vector<const EventMissionMemberRecord*> EventMissionRecord::IterateAllMemberRecords() const {
    std::vector<const EventMissionMemberRecord*> members;
    for (const auto& [groupKey, group] : GroupRecords) {
        for (const auto& [key, member] : group.MemberRecords) members.push_back(&member);
    }
    return members;
}

EventAttendanceRecord::EventAttendanceRecord(const Protocol::ProtoAttendanceEventInfo& info)
    : Key(info.key()),
      CurrentAttendanceDay(info.attendancedaycount()),
      ReceivedRewardDay(info.lastdaynumberreceivedrewarditems()),
      LastAttendanceTime(info.lastattendancetime()) {}

// Nobody can have subscribed yet, so the event raised in here reaches no one; whoever depends on
// the missions has to read them once for itself.
EventRecordSet::EventRecordSet(const Protocol::ProtoGetInGameEventInfosRes& response) {
    UpdateMissionRecords(response.missioneventinfos());
    UpdateAttendanceRecords(response.attendanceeventinfos());
}

void EventRecordSet::UpdateMissionRecords(const ProtoList<Protocol::ProtoMissionEventInfo>& infos) {
    // The new tree is complete before it is assigned. When a key comes twice, the exception leaves
    // the old records in place and no event is raised.
    _missionGroupRecords = ReadEventRecords<EventMissionRecord, EventKey>(infos);
    OnUpdateMissionRecord();
}

void EventRecordSet::UpdateAttendanceRecords(const ProtoList<Protocol::ProtoAttendanceEventInfo>& infos) {
    _attendanceRecords = ReadEventRecords<EventAttendanceRecord, EventKey>(infos);
}

// Mission events come first, then attendance events.
std::vector<EventKey> EventRecordSet::IterateAllEventKeys() const {
    std::vector<EventKey> keys;
    for (const auto& [key, record] : _missionGroupRecords) keys.push_back(key);
    for (const auto& [key, record] : _attendanceRecords) keys.push_back(key);
    return keys;
}

}
