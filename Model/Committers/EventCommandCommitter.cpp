/*
 * Keeps the records of events up to date. One committer stores attendance and mission records from
 * the server and marks rewards as received; the other adds play events to the completion counts of
 * missions. Both reach a mission by the same path, from event to group to mission, in the shared
 * EventRecordSet. They differ in how they find the way: the first derives the event and group from
 * tables, the second gets complete targets from IActiveEventMissions.
 */
#include "Base/Time/Calendar.h"
#include "Data/Preferences/PreferenceCollection.h"
#include "Data/Tables/Events/EventDataTable.h"
#include "Data/Tables/Events/EventMissionTables.h"
#include "Model/Committers/CommitterRegistry.h"
#include "Model/Committers/IActiveEventMissions.h"
#include "Model/Records/Events/EventRecordSet.h"
#include "Model/Transactions/Commands/EventCommands.h"
#include "Protocol/Services/UserService.pb.h"

namespace Nimb::Model {

namespace {

class EventCommandCommitter : public Object, public ICommandCommitter {
public:
    EventCommandCommitter(EventRecordSet& events, const EventDataTable& eventTable,
                          const EventMissionGroupTable& missionGroupTable, const Calendar& calendar,
                          PreferenceCollection& preferences)
        : _events(events),
          _eventTable(eventTable),
          _missionGroupTable(missionGroupTable),
          _calendar(calendar),
          _preferences(preferences) {}

    std::vector<CommitMethod> IterateCommitMethods() override {
        return {
            BuildCommitMethod([this](const UpdateRequestedEventRecordsCommand& command) {
                // Stores the day of the request, not its time, so that a later check can tell
                // whether the day has changed.
                _preferences.LastRequestedEventDate.Set(_calendar.GetDateOf(command.RequestedTime).GetValue());
            }),
            BuildCommitMethod([this](const UpdateEventAttendanceRecordsCommand& command) {
                _events.UpdateAttendanceRecords(command.Proto->attendanceeventinfos());
            }),
            BuildCommitMethod([this](const UpdateEventMissionRecordsCommand& command) {
                _events.UpdateMissionRecords(command.Proto->missioneventinfos());
            }),
            BuildCommitMethod([this](const ReceivedEventAttendanceRewardCommand& command) {
                // Overwrites the day instead of adding one, so committing the same command twice
                // leaves the same record.
                _events.AttendanceRecords().At(command.Key).ReceivedRewardDay = command.ReceivedRewardDay;
            }),
            BuildCommitMethod([this](const ReceivedEventGroupRewardCommand& command) {
                // A single command can claim several groups. They may belong to different events,
                // since Group finds the event for each key separately.
                for (const EventGroupKey key : command.Keys) Group(key).HasReceivedRewardItems = true;
            }),
            BuildCommitMethod([this](const ReceivedEventMemberRewardCommand& command) {
                for (const EventMissionKey key : command.Keys) {
                    // The command names missions alone, so the group is looked up from the mission
                    // key first, and Group then finds the event. The flag set here belongs to the
                    // mission and leaves that of its group unchanged.
                    Group(_missionGroupTable.GetGroupKeyByMissionKey(key))[key].HasReceivedRewardItems = true;
                }
            }),
        };
    }

private:
    // Goes from the group key to its event through the table, then into that event's record. It
    // returns a reference because the callers set flags on the result, which would be lost on a
    // copy.
    EventMissionGroupRecord& Group(EventGroupKey key) {
        return _events.MissionGroupRecords().At(_eventTable.GetKeyByGroupKey(key))[key];
    }

    EventRecordSet& _events;
    const EventDataTable& _eventTable;
    const EventMissionGroupTable& _missionGroupTable;
    const Calendar& _calendar;
    PreferenceCollection& _preferences;
};

// Each committer in this source has its own registration, so either can be made without the other.
const RegisterCommitter<EventCommandCommitter> registeredEventCommandCommitter;

// Counts for the missions of events.
class EventCollectingCommandCommitter : public Object, public ICommandCommitter {
public:
    EventCollectingCommandCommitter(const IActiveEventMissions& activeMissions, EventRecordSet& events)
        : _activeMissions(activeMissions), _events(events) {}

    std::vector<CommitMethod> IterateCommitMethods() override {
        return {
            BuildCommitMethod([this](const IncreaseEventCollectingCountCommand& command) {
                IncreaseAccumulateCount(command.EventType, command.SubKey, command.Amount);
            }),
            CountThing<IncreaseEventCollectingBuyBlueprintMagazineCategoryCommand>(),
            CountThing<IncreaseEventCollectingGetCurrencyCommand>(),
            CountThing<IncreaseEventCollectingGetFunctionalItemCommand>(),
            CountThing<IncreaseEventCollectingGetTimeCurrencyCommand>(),
            CountThing<IncreaseEventCollectingSpendCurrencyCommand>(),
            CountThing<IncreaseEventCollectingSpendFunctionalItemCommand>(),
            CountThing<IncreaseEventCollectingSpendTimeCurrencyCommand>(),
            CountThing<IncreaseEventCollectingSpendSpecialBlockCommand>(),
            CountThing<IncreaseEventCollectingGachaBlockMachineKeyCommand>(),
            CountThing<IncreaseEventCollectingCollectSpecialBlockCommand>(),
        };
    }

private:
    // The sub key is the key as text.
    template <class Command>
    CommitMethod CountThing() {
        // Works for any command class with a static EventType and the members Key and Amount, so a
        // new counted thing needs one more line in the list above and no new lambda. The text of
        // the key has to match the sub key of a mission for Find to return it.
        return BuildCommitMethod([this](const Command& command) {
            IncreaseAccumulateCount(Command::EventType, AccumulatedPropertySubKey(LogText(command.Key)),
                                    command.Amount);
        });
    }

    // One play event can serve several missions, and each target gets the full count: 3 items with
    // two targets add 3 to both. When no active mission counts this event, the list is empty and
    // nothing is stored.
    void IncreaseAccumulateCount(PlayEventType eventType, std::optional<AccumulatedPropertySubKey> subKey, int count) {
        for (const EventMissionTarget& target : _activeMissions.Find(eventType, subKey)) {
            // Must be a reference, since the count below is meant for the stored record.
            auto& event = _events.MissionGroupRecords().At(target.EventKey);
            // Adds to the count without a cap at what the mission asks for.
            event[target.EventGroupKey][target.EventMissionKey].CompleteCount += count;
        }
    }

    const IActiveEventMissions& _activeMissions;
    EventRecordSet& _events;
};

const RegisterCommitter<EventCollectingCommandCommitter> registeredEventCollectingCommandCommitter;

}

}
