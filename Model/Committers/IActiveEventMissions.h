#pragma once

#include <optional>
#include <vector>

#include "Model/Records/Events/EventMissionMapRecord.h"

namespace Nimb::Model {

// The missions of events that are going on.
struct IActiveEventMissions {
    virtual ~IActiveEventMissions() = default;
    // Those that count exactly this.
    virtual std::vector<EventMissionTarget> Find(PlayEventType eventType,
                                                 std::optional<AccumulatedPropertySubKey> subKey) const = 0;
};

}
