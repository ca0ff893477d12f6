/*
 * Answers which events are active for the player, how far each mission group has come and whether
 * rewards wait. Screens can ask for a set of keys, a group's state or a summary of flags, while
 * mission counting comes in through Find of the IActiveEventMissions interface. The checker only
 * reads: its methods are const and the records, tables and clock are held by const reference, so
 * all of these must outlive it.
 */
#pragma once

#include <optional>
#include <unordered_set>

#include "Base/Time/Fwd.h"
#include "Data/Tables/Events/EventTableContainer.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Injection/TypeKey.h"
#include "Game/Rules/Fwd.h"
#include "Model/Committers/IActiveEventMissions.h"

namespace Nimb::Data {
// A scoped enum declared without an underlying type has int, so it is complete enough here for
// std::optional.
enum class EventReferenceType;
}

namespace Nimb::Game {

enum class EventMissionGroupState { Progress, Receivable, Received, Locked };

// Receivable counts as cleared as well: the needed rewards were taken, and only the group's own is
// outstanding.
constexpr bool IsCleared(EventMissionGroupState state) {
    return state == EventMissionGroupState::Receivable || state == EventMissionGroupState::Received;
}

struct EventConditionSummary {
    bool IsNewEvent = false;
    bool ExistReceivableMemberReward = false;
    bool ExistReceivableGroupReward = false;

    // Being new does not count, so an unseen event with nothing to fetch gives false.
    bool ReceivableAnyReward() const { return ExistReceivableMemberReward || ExistReceivableGroupReward; }
};

// Which events go on, and what can be had of them.
class EventConditionChecker : public Object, public IActiveEventMissions {
public:
    using Interfaces = Types<IActiveEventMissions>;
    using Keys = std::unordered_set<EventKey>;
    // Finished missions of events without an end need not be seen any more.
    enum class Finished { Hidden, Listed };

    // The conditions ask for events in their turn.
    EventConditionChecker(const IClock& clock, const CheckedEventKeyRegistry& checkedEvents,
                          const EventRecordSet& events, Later<IAccountConditionChecker> conditions,
                          const EventTableContainer& tables, const EventMissionMapRecord& missionMap)
        : _clock(clock),
          _checkedEvents(checkedEvents),
          _events(events),
          _conditions(conditions),
          _tables(tables),
          _missionMap(missionMap) {}

    // By default events of every type are returned, without the finished missions that have no
    // period.
    Keys GetActivatedEventKeys(std::optional<EventReferenceType> filterType = {},
                               Finished finished = Finished::Hidden) const;
    // The result is empty both when no mission counts this type and sub key and when none of their
    // events is active.
    std::vector<EventMissionTarget> Find(PlayEventType eventType,
                                         std::optional<AccumulatedPropertySubKey> subKey) const override;
    EventMissionGroupState GetEventMissionGroupState(const EventGroupKey& group) const;
    EventConditionSummary Summarize(const EventKey& event) const;
    bool IsCompletePrevMissionGroup(const EventGroupKey& group) const;
    // False for an event the player has no record of.
    bool IsClearedEvent(const EventKey& event) const;

private:
    bool IsActivated(const EventKey& event, std::optional<EventReferenceType> filterType, Finished finished) const;
    bool IsFinished(const EventMissionRecord& mission) const;
    int CountAttendanceDays(const EventKey& event) const;
    // Whether enough rewards of its missions were taken.
    bool HasEnoughRewards(const EventMissionGroupRecord& group) const;
    // Adds to the summary and never clears a flag, so it can be called for one group after
    // another.
    void AddGroup(const EventMissionGroupRecord& group, EventConditionSummary& summary) const;

    const IClock& _clock;
    const CheckedEventKeyRegistry& _checkedEvents;
    const EventRecordSet& _events;
    // Must not be used in the constructor, where the other side of the circle may not exist yet.
    // AddGroup is the one place that asks it.
    const Later<IAccountConditionChecker> _conditions;
    const EventTableContainer& _tables;
    const EventMissionMapRecord& _missionMap;
};

}
