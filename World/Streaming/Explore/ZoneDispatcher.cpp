/*
 * Runs one request at a time and queues later zones in order of arrival. The owner must keep
 * calling TryDispatch, since that call alone notices the end of a request, starts the next and
 * hands out the cells, which it reads from the repo's cache.
 */
#include "World/Streaming/Explore/ZoneDispatcher.h"

#include <algorithm>

#include "Network/World/CellSimpleRepo.h"

namespace Nimb::Game {

void ZoneDispatcher::RequestZone(const GZone2& zone) {
    if (_current) {
        _reserved.push_back(zone);
    } else {
        Start(zone);
    }
}

bool ZoneDispatcher::IsRequesting(const GZone2& zone) const {
    return (_current && _current->Zone == zone) || std::ranges::find(_reserved, zone) != _reserved.end();
}

void ZoneDispatcher::Start(const GZone2& zone) {
    std::vector<GCell2> cells;
    CollectCells(cells, zone);
    _current = Request{zone, _cells.GetAsync(std::move(cells))};
}

std::optional<ZoneDispatcher::Answer> ZoneDispatcher::TryDispatch() {
    if (!_current || !_current->End.IsCompleted()) return std::nullopt;
    const Request ended = *std::exchange(_current, std::nullopt);
    if (!_reserved.empty()) {
        const GZone2 next = _reserved.front();
        _reserved.pop_front();
        Start(next);
    }
    // The next zone is already under way here, so a failed request does not stall the queue. The
    // failed zone is forgotten and may be requested again.
    if (ended.End.Status() != TaskStatus::Succeeded) return std::nullopt;
    Answer answer{ended.Zone, {}};
    for (const GCell2& coord : ended.Zone) {
        if (const auto* cell = _cells.TryGetCached(coord, ICellSimpleRepo::Age::Any)) answer.Cells.push_back(*cell);
    }
    return answer;
}

}
