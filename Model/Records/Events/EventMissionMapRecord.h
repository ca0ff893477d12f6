#pragma once

#include <compare>
#include <map>
#include <optional>
#include <set>
#include <utility>

#include "Base/Types/PlayEventType.h"
#include "Base/Types/PlayerKeys.h"
#include "Base/Types/ProgressKeys.h"
#include "Engine/Core/Event.h"
#include "Model/Records/Fwd.h"

namespace Nimb::Model {

// One mission of one event.
struct EventMissionTarget {
    Base::EventKey EventKey;
    Base::EventGroupKey EventGroupKey;
    Base::EventMissionKey EventMissionKey;

    auto operator<=>(const EventMissionTarget&) const = default;
};

// Tells which missions go on when something happens.
class EventMissionMapRecord {
public:
    // What happens, and for some kinds what it is about.
    using Key = std::pair<PlayEventType, std::optional<AccumulatedPropertySubKey>>;

    Event<> OnUpdateMissionMemberMap;

    // Follows the events for as long as it lives.
    EventMissionMapRecord(EventRecordSet& eventRecordSet, const EventMissionMemberTable& eventMissionMemberTable);

    // Null when there are none.
    const std::set<EventMissionTarget>* TryGetValue(const Key& key) const;

private:
    void UpdateMissionMemberMap();
    void Add(const EventMissionTarget& target);

    const EventRecordSet& _eventRecordSet;
    const EventMissionMemberTable& _eventMissionMemberTable;
    std::map<Key, std::set<EventMissionTarget>> _missionMemberMap;
    Subscription _update;
};

}
