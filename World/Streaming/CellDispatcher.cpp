/*
 * Keeps one pending request for each cell and hands out the completed ones singly, in the order of
 * the dictionary rather than of their arrival.
 */
#include "World/Streaming/CellDispatcher.h"

#include <algorithm>

namespace Nimb::Game {

void CellDispatcher::Request(const CellId& cell) {
    _requests.Remove(cell.CellCoord);
    _requests.Add(cell.CellCoord, _cellApi.GetVillageDetailAsync(cell));
}

std::optional<CellDispatcher::Answer> CellDispatcher::TryDispatch() {
    const auto ended = std::ranges::find_if(_requests, [](const auto& entry) { return entry.second.IsCompleted(); });
    if (ended == _requests.end()) return std::nullopt;
    // Copies, because removing the entry ends what the iterator points to.
    const auto [cell, task] = *ended;
    _requests.Remove(cell);
    const bool isSuccess = task.Status() == TaskStatus::Succeeded;
    return Answer{cell, isSuccess, isSuccess ? task.GetResult() : nullptr};
}

}
