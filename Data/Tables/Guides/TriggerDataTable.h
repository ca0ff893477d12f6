#pragma once

#include "Base/Records/PlayCondition.h"
#include "Base/Records/TriggerBehaviour.h"
#include "Data/Tables/Table.h"

namespace Nimb::Data {

// What guides the player runs when something happens.
struct TriggerDataInfo {
    int Key = 0;
    std::optional<PlayCondition> TriggerCondition;
    // All must hold, or nothing runs.
    std::vector<PlayCondition> WhenCondition;
    // The trigger ends when any of these holds.
    std::vector<PlayCondition> DeadCondition;
    std::vector<TriggerBehaviour> Behaviors;
    bool OnceForSession = false;

    static void Describe(Record<TriggerDataInfo>& record);
};

class TriggerDataTable : public RowList<TriggerDataInfo> {
public:
    using RowList::RowList;
};

}
