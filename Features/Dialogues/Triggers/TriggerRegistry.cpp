#include "Features/Dialogues/Triggers/TriggerRegistry.h"

#include <algorithm>

namespace Nimb::Game {

void TriggerRegistry::UnregisterTrigger(const TriggerDataInfo& row) {
    // Its place stays, so that no other one moves.
    std::ranges::replace(RowsOf(row), &row, nullptr);
}

void TriggerRegistry::ForEach(PlayEventType event, Visit visit) const {
    for (const TriggerDataInfo* const& row : _rows[static_cast<std::size_t>(event)]) {
        if (row) visit(*row);
    }
}

}
