/*
 * Counts for each attendance event that is on how many game days a player was there. Both entry
 * points share one loop, which finds or adds the player's entry for the event and adds the dates
 * passed since the last visit; they differ in how many days one call may add.
 */
#include "Server/Players/Attendance.h"

#include <algorithm>

#include "Base/Time/GameDateConverter.h"
#include "Data/Tables/Events/EventDataTable.h"
#include "Saves.pb.h"
#include "Server/Calls/CallTable.h"
#include "Server/Content/GameRules.h"
#include "Server/Players/EventCounts.h"

namespace Nimb::Server::Attendance {

namespace {

void Count(Caller& caller, int mostDays) {
    const auto days = GameDateConverter::CreateBasePST();
    auto& attendances = *caller.Player.mutable_liveops()->mutable_attendances();
    for (const Data::EventDataInfo& event : caller.Rules.Get<Data::EventDataTable>()) {
        if (event.EventReferenceType != Data::EventReferenceType::AttendanceGroup) continue;
        if (!EventCounts::IsOn(event, caller.Now)) continue;
        const std::string key = event.Key.ToString();
        const auto found = std::ranges::find(attendances, key, &Protocol::ProtoAttendanceEventInfo::key);
        Protocol::ProtoAttendanceEventInfo& attendance = found == attendances.end() ? *attendances.Add() : *found;
        const int passed = days.GetDateOf(caller.Now) - days.GetDateOf(UtcTime(attendance.lastattendancetime()));
        // A new entry has no last time, so passed is huge, and the first count is held to 1.
        // Later, 5 days passed add 1 on arrival and 5 for a player who stayed.
        const int most = attendance.attendancedaycount() == 0 ? 1 : mostDays;
        attendance.set_key(key);
        attendance.set_attendancedaycount(attendance.attendancedaycount() + std::clamp(passed, 0, most));
        // A clock that goes back makes no new day.
        attendance.set_lastattendancetime(std::max(attendance.lastattendancetime(), caller.Now.GetValue()));
    }
}

}

void CountArrival(Caller& caller) { Count(caller, 1); }

void CountDays(Caller& caller) { Count(caller, std::numeric_limits<int>::max()); }

}
