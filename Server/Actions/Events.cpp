/*
 * Lists the events that are on and hands out their rewards, for missions, for whole groups of
 * missions and for days of attendance. What has been taken is kept in the player's liveops: keys
 * for missions and groups, and a day number for each attendance event. The listing reads these
 * notes, and the taking functions check and extend them, gathering the items in one Belongings
 * whose changes become the answer. Attendance days are counted before either reads them.
 */
#include <algorithm>

#include "Data/Tables/Events/EventAttendanceTables.h"
#include "Data/Tables/Events/EventDataTable.h"
#include "Data/Tables/Events/EventMissionTables.h"
#include "Saves.pb.h"
#include "Server/Actions/Actions.h"
#include "Server/Calls/CallTable.h"
#include "Server/Content/GameRules.h"
#include "Server/Players/Attendance.h"
#include "Server/Players/Belongings.h"
#include "Server/Players/Deeds.h"
#include "Server/Players/EventCounts.h"

// Events of some days or weeks, and those of a player's first ones. Games know no refusal here, and start anew when
// they meet one. So what somebody has taken already is answered with nothing.
namespace Nimb::Server {

using namespace Protocol;

namespace {

using Data::EventReferenceType;

// Searches from front to back and works for any list of keys, such as the repeated fields of a
// save.
bool Contains(const auto& list, const std::string& key) { return std::ranges::find(list, key) != list.end(); }

void ListMissions(const Caller& caller, const Data::EventDataInfo& event, ProtoMissionEventInfo& answer) {
    const auto& missions = caller.Rules.Get<Data::EventMissionMemberTable>();
    const Saves::LiveOps& state = caller.Player.liveops();
    answer.set_key(event.Key.ToString());
    for (const EventGroupKey& key : event.EventReferenceKeys) {
        ProtoMissionEventGroupInfo& group = *answer.add_groups();
        group.set_key(key.ToString());
        group.set_hasreceivedrewarditems(Contains(state.takeneventgroups(), group.key()));
        for (const EventMissionKey& mission :
             caller.Rules.Get<Data::EventMissionGroupTable>()[key].EventMissionMemberKeys) {
            ProtoMissionEventMemberInfo& member = *group.add_members();
            member.set_key(mission.ToString());
            member.set_hasreceivedrewarditems(Contains(state.takeneventmissions(), member.key()));
            // Progress is known here just for missions that collect something. For others the
            // count is left unset.
            if (missions[mission].IsCollectingCondition()) {
                member.set_completecount(EventCounts::CountOf(caller.Player, member.key()));
            }
        }
    }
}

// The gifts of all groups of an event, one for each day.
std::vector<EventAttendanceKey> DaysOf(const Caller& caller, const Data::EventDataInfo& event) {
    // The place in this list is the day number less one. With two groups of seven gifts, the first
    // gift of the second group stands at place 7 and belongs to day 8. The order of groups and
    // members therefore decides which day brings what.
    std::vector<EventAttendanceKey> days;
    for (const EventGroupKey& group : event.EventReferenceKeys) {
        std::ranges::copy(caller.Rules.Get<Data::EventAttendanceGroupTable>()[group].EventAttendanceMemberKeys,
                          std::back_inserter(days));
    }
    return days;
}

// Points into the player's own record, so changes made through it are kept. Gives null when the
// event has no entry.
ProtoAttendanceEventInfo* FindAttendance(Caller& caller, const std::string& event) {
    auto& attendances = *caller.Player.mutable_liveops()->mutable_attendances();
    const auto found = std::ranges::find(attendances, event, &ProtoAttendanceEventInfo::key);
    return found == attendances.end() ? nullptr : &*found;
}

void ListEvents(Caller& caller, ProtoGetInGameEventInfosRes& answer) {
    // Must come before the search for attendances below, which reads the entries and day numbers
    // of the record.
    Attendance::CountDays(caller);
    for (const Data::EventDataInfo& event : caller.Rules.Get<Data::EventDataTable>()) {
        if (!EventCounts::IsOn(event, caller.Now)) continue;
        if (event.EventReferenceType == EventReferenceType::MissionGroup) {
            ListMissions(caller, event, *answer.add_missioneventinfos());
        } else if (event.EventReferenceType == EventReferenceType::AttendanceGroup) {
            const ProtoAttendanceEventInfo* attendance = FindAttendance(caller, event.Key.ToString());
            // Without an end, its tab would stay for good.
            const bool isOver = !event.IsPeriod() &&
                                attendance->lastdaynumberreceivedrewarditems() >= std::ssize(DaysOf(caller, event));
            // An event with a period is shown for as long as it is on, even with all gifts taken.
            // One without a period goes once the last day taken reaches the number of gifts, say 7
            // of 7.
            if (!isOver) *answer.add_attendanceeventinfos() = *attendance;
        }
    }
}

const Data::EventDataInfo& FindRunning(const Caller& caller, const EventKey& key) {
    const auto* event = caller.Rules.Get<Data::EventDataTable>().TryGetValue(key);
    // Follows the pointer before it has been tested, which works because the lambda runs only
    // after the null check in the next condition.
    const auto isOn = [&](UtcTime time) { return EventCounts::IsOn(*event, time); };
    if (!event || !Deeds::FindRightMoment(caller.Now, isOn)) throw Refusal();
    return *event;
}

// Chapters open one after the other.
void CheckIsOpen(const Caller& caller, const EventGroupKey& group) {
    const auto& events = caller.Rules.Get<Data::EventDataTable>();
    // Called for its refusal alone; the event it returns is not needed.
    FindRunning(caller, events.GetKeyByGroupKey(group));
    // The first group has none before it and is open at once. A later one stays shut until the
    // reward of the former group has been taken; having done its missions is not enough.
    const auto former = events.GetPrevEventGroup(group);
    if (former && !Contains(caller.Player.liveops().takeneventgroups(), former->ToString())) throw Refusal();
}

void TakeMission(Caller& caller, const std::string& key, Belongings& belongings) {
    auto& taken = *caller.Player.mutable_liveops()->mutable_takeneventmissions();
    // Stands before the other checks, so asking again is answered with nothing even when the event
    // has ended since. It also makes a key that comes twice in one request pay once.
    if (Contains(taken, key)) return;
    const auto* mission = caller.Rules.Get<Data::EventMissionMemberTable>().TryGetValue(EventMissionKey(key));
    if (!mission) throw Refusal();
    CheckIsOpen(caller, caller.Rules.Get<Data::EventMissionGroupTable>().GetGroupKeyByMissionKey(mission->Key));
    // Whatever else missions ask for, only the client knows.
    const bool isDone = !mission->IsCollectingCondition() ||
                        EventCounts::CountOf(caller.Player, key) >= mission->Condition()->NeedValueAsInt();
    // A mission that collects 10 is refused at 9 and paid from 10 on. Condition() is read only for
    // missions that collect, as the test before it ends the expression for others.
    if (!isDone) throw Refusal();
    *taken.Add() = key;
    belongings.Receive(mission->PaidItems());
}

void TakeGroup(Caller& caller, const std::string& key, Belongings& belongings) {
    auto& taken = *caller.Player.mutable_liveops()->mutable_takeneventgroups();
    if (Contains(taken, key)) return;
    const auto* group = caller.Rules.Get<Data::EventMissionGroupTable>().TryGetValue(EventGroupKey(key));
    if (!group) throw Refusal();
    CheckIsOpen(caller, group->Key);
    const auto isTaken = [&](const EventMissionKey& mission) {
        return Contains(caller.Player.liveops().takeneventmissions(), mission.ToString());
    };
    // Counts missions whose rewards were taken, not those merely completed.
    const auto count = std::ranges::count_if(group->EventMissionMemberKeys, isTaken);
    // The group may ask for fewer than it holds: if it wants 3 of its 5 missions, any 3 will do.
    if (count < group->MissionGroupClearCondition.MissionMemberGetRewardsCount) throw Refusal();
    *taken.Add() = key;
    belongings.Receive(group->PaidItems());
}

void TakeMissionRewards(Caller& caller, const ProtoReceiveMissionEventRewardsReq& request,
                        ProtoItemUpdateResult& answer) {
    Belongings belongings(caller);
    // Missions go first because TakeGroup counts the taken ones. So the last mission and the
    // reward of its group can come in one request.
    for (const std::string& key : request.missioneventmemberkeys()) TakeMission(caller, key, belongings);
    for (const std::string& key : request.missioneventgroupkeys()) TakeGroup(caller, key, belongings);
    answer = belongings.Changes();
}

void TakeGifts(Caller& caller, const ProtoReceiveAttendanceEventRewardsReq& request, ProtoItemUpdateResult& answer) {
    const Data::EventDataInfo& event = FindRunning(caller, EventKey(request.eventkey()));
    Attendance::CountDays(caller);
    ProtoAttendanceEventInfo* attendance = FindAttendance(caller, request.eventkey());
    const std::vector<EventAttendanceKey> days = DaysOf(caller, event);
    const int last = request.lastdaynumberforreceiverewarditems();
    // Allows one day more if the moment tried falls on another day than the last attendance. With
    // 3 days counted, day 4 can then be taken, but day 5 cannot.
    const auto isRight = [&](UtcTime time) {
        const int tomorrow = Deeds::IsOfAnotherDay(attendance->lastattendancetime(), time) ? 1 : 0;
        return last <= attendance->attendancedaycount() + tomorrow;
    };
    // The null test has to stay in front, since isRight reads the attendance.
    if (!attendance || last > std::ssize(days) || !Deeds::FindRightMoment(caller.Now, isRight)) throw Refusal();
    Belongings belongings(caller);
    // Pays each day from the first one not yet taken up to the one asked for. With 2 taken and 4
    // asked for, places 2 and 3 are paid, which are days 3 and 4. If the day asked for was taken
    // already, the loop does not run and the answer holds no gifts.
    for (int day = attendance->lastdaynumberreceivedrewarditems(); day < last; ++day) {
        const EventAttendanceKey& gift = days[static_cast<std::size_t>(day)];
        belongings.Receive(caller.Rules.Get<Data::EventAttendanceMemberTable>()[gift].PaidItems());
        attendance->set_lastdaynumberreceivedrewarditems(day + 1);
    }
    answer = belongings.Changes();
}

void AddEvents(CallTable& calls) {
    calls.On(Rpcs::GetInGameEventInfos, [](Caller& caller, const auto&, auto& answer) { ListEvents(caller, answer); });
    calls.On(Rpcs::ReceiveMissionEventRewards, [](Caller& caller, const auto& request, auto& answer) {
        TakeMissionRewards(caller, request, *answer.mutable_itemupdateresult());
    });
    calls.On(Rpcs::ReceiveAttendanceEventRewards, [](Caller& caller, const auto& request, auto& answer) {
        TakeGifts(caller, request, *answer.mutable_itemupdateresult());
    });
}

const RegisterCalls registeredEvents(&AddEvents);

}

}
