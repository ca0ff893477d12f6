#pragma once

#include <ranges>
#include <vector>

#include "Base/Types/ProgressKeys.h"
#include "Base/Types/TimeValues.h"
#include "Engine/Core/Dictionary.h"
#include "Engine/Core/Event.h"
#include "Model/Records/Fwd.h"
#include "Model/Records/Wire/ProtoList.h"

// Events of the game last for some days. Some are groups of missions, others pay for coming every day.
namespace Nimb::Model {

struct EventMissionMemberRecord {
    EventMissionKey Key;
    bool HasReceivedRewardItems = false;
    int CompleteCount = 0;

    explicit EventMissionMemberRecord(const Protocol::ProtoMissionEventMemberInfo& info);
};

struct EventMissionGroupRecord {
    EventGroupKey Key;
    Dictionary<EventMissionKey, EventMissionMemberRecord> MemberRecords;
    // Of the whole group.
    bool HasReceivedRewardItems = false;

    explicit EventMissionGroupRecord(const Protocol::ProtoMissionEventGroupInfo& info);
    // Throws a KeyNotFoundException when there is none.
    EventMissionMemberRecord& operator[](EventMissionKey key) { return MemberRecords.At(key); }
};

struct EventMissionRecord {
    EventKey Key;
    Dictionary<EventGroupKey, EventMissionGroupRecord> GroupRecords;

    explicit EventMissionRecord(const Protocol::ProtoMissionEventInfo& info);
    // Throws a KeyNotFoundException when there is none.
    EventMissionGroupRecord& operator[](EventGroupKey key) { return GroupRecords.At(key); }
    // Group after group.
    std::vector<const EventMissionMemberRecord*> IterateAllMemberRecords() const;
};

struct EventAttendanceRecord {
    EventKey Key;
    // In days.
    int CurrentAttendanceDay = 0;
    int ReceivedRewardDay = 0;
    UtcTime LastAttendanceTime;

    explicit EventAttendanceRecord(const Protocol::ProtoAttendanceEventInfo& info);
};

class EventRecordSet {
public:
    // After all missions were replaced.
    Event<> OnUpdateMissionRecord;

    EventRecordSet() = default;
    explicit EventRecordSet(const Protocol::ProtoGetInGameEventInfosRes& response);

    Dictionary<EventKey, EventMissionRecord>& MissionGroupRecords() { return _missionGroupRecords; }
    const Dictionary<EventKey, EventMissionRecord>& MissionGroupRecords() const { return _missionGroupRecords; }
    Dictionary<EventKey, EventAttendanceRecord>& AttendanceRecords() { return _attendanceRecords; }
    const Dictionary<EventKey, EventAttendanceRecord>& AttendanceRecords() const { return _attendanceRecords; }

    void UpdateMissionRecords(const ProtoList<Protocol::ProtoMissionEventInfo>& infos);
    void UpdateAttendanceRecords(const ProtoList<Protocol::ProtoAttendanceEventInfo>& infos);

    bool Exist(EventKey key) const {
        return _missionGroupRecords.ContainsKey(key) || _attendanceRecords.ContainsKey(key);
    }
    // An event of both kinds comes twice.
    std::vector<EventKey> IterateAllEventKeys() const;

private:
    Dictionary<EventKey, EventMissionRecord> _missionGroupRecords;
    Dictionary<EventKey, EventAttendanceRecord> _attendanceRecords;
};

}
