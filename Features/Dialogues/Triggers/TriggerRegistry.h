#pragma once

#include <array>
#include <vector>

#include "Data/Tables/Guides/TriggerDataTable.h"
#include "Engine/Core/FunctionRef.h"
#include "Features/Dialogues/Fwd.h"

namespace Nimb::Game {

// The triggers that can still fire, by the event that each waits for. What fires one may raise the next event, so rows
// may go while others are walked.
class TriggerRegistry {
public:
    using Visit = FunctionRef<void(const TriggerDataInfo& row)>;

    void RegisterTrigger(const TriggerDataInfo& row) { RowsOf(row).push_back(&row); }
    // Does nothing for a row that is gone already.
    void UnregisterTrigger(const TriggerDataInfo& row);
    // In the order of the table.
    void ForEach(PlayEventType event, Visit visit) const;

private:
    using Rows = std::vector<const TriggerDataInfo*>;

    Rows& RowsOf(const TriggerDataInfo& row) { return _rows[static_cast<std::size_t>(row.TriggerCondition->Key)]; }

    std::array<Rows, 256> _rows;
};

}
