/*
 * Turns the event records inside out: walks event, group and mission, and files each mission under
 * the condition its table row gives, so that a caller can go from what happened to the missions it
 * concerns. The constructor builds the map once, then every mission update clears and refills it,
 * so a pointer from TryGetValue must not be kept across an update.
 */
#include "Model/Records/Events/EventMissionMapRecord.h"

#include "Data/Tables/Events/EventMissionTables.h"
#include "Model/Records/Events/EventRecordSet.h"

namespace Nimb::Model {

EventMissionMapRecord::EventMissionMapRecord(EventRecordSet& eventRecordSet,
                                             const EventMissionMemberTable& eventMissionMemberTable)
    : _eventRecordSet(eventRecordSet),
      _eventMissionMemberTable(eventMissionMemberTable),
      _update(eventRecordSet.OnUpdateMissionRecord.Subscribe([this] { UpdateMissionMemberMap(); })) {
    UpdateMissionMemberMap();
}

const std::set<EventMissionTarget>* EventMissionMapRecord::TryGetValue(const Key& key) const {
    const auto found = _missionMemberMap.find(key);
    return found == _missionMemberMap.end() ? nullptr : &found->second;
}

void EventMissionMapRecord::UpdateMissionMemberMap() {
    _missionMemberMap.clear();
    for (const auto& [eventKey, event] : _eventRecordSet.MissionGroupRecords()) {
        for (const auto& [groupKey, group] : event.GroupRecords) {
            for (const auto& [missionKey, member] : group.MemberRecords) Add({eventKey, groupKey, missionKey});
        }
    }
    OnUpdateMissionMemberMap();
}

void EventMissionMapRecord::Add(const EventMissionTarget& target) {
    const auto& condition = _eventMissionMemberTable[target.EventMissionKey].Condition();
    if (!condition) return;
    Key key(condition->Key, std::nullopt);
    // Other conditions keep an empty second half, and a lookup must pass the same form to match.
    if (condition->Is4Condition()) key.second = AccumulatedPropertySubKey(condition->Value1);
    _missionMemberMap[key].insert(target);
}

}
