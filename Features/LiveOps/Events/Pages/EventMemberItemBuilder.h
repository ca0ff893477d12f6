#pragma once

#include <functional>
#include <utility>
#include <vector>

#include "Base/Types/ProgressKeys.h"
#include "Features/LiveOps/Events/Fwd.h"

namespace Nimb::Game {

enum class EventMemberState { Progress, Receivable, Received };
// Of missions that open one after another.
enum class ForwardOrderEventMissionState { Progress, Receivable, Received, Locked };

// The rows stay with their table.
using EventMissionItem = std::pair<const EventMissionMemberInfo*, EventMemberState>;
using ForwardOrderEventMissionItem = std::pair<const EventMissionMemberInfo*, ForwardOrderEventMissionState>;

// Lists the missions of an event with how far the player has come.
class EventMemberItemBuilder : public Object {
public:
    // Lower ones come first. Without it, what can be taken comes first, and what was taken last.
    using Sorter = std::function<std::int64_t(const EventMissionItem& item)>;

    EventMemberItemBuilder(const IAccountConditionChecker& conditionChecker, const EventTableContainer& tables,
                           const EventRecordSet& eventRecordSet)
        : _conditionChecker(conditionChecker), _tables(tables), _eventRecordSet(eventRecordSet) {}

    // Of the event's first group.
    std::vector<EventMissionItem> BuildMissionItems(const EventKey& eventKey, const Sorter& sorter = {}) const;
    // Throws a KeyNotFoundException for an event or a group without a record.
    std::vector<EventMissionItem> GetMissionInfos(const EventKey& eventKey, const EventGroupKey& eventGroupKey,
                                                  const Sorter& sorter = {}) const;
    // Of the event's first group, as the server lists them.
    std::vector<ForwardOrderEventMissionItem> GetForwardOrderMissionInfos(const EventKey& eventKey) const;

private:
    const IAccountConditionChecker& _conditionChecker;
    const EventTableContainer& _tables;
    const EventRecordSet& _eventRecordSet;
};

}
