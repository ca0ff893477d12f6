/*
 * Caches cells by coordinate and fetches missing ones with at most one current request.
 * Coordinates asked for meanwhile gather in a second, reserved request, which starts when the
 * current one ends. Clear drops both, so code resuming after an await compares its request with
 * _current before touching shared state.
 */
#include "Network/World/CellSimpleRepo.h"

#include "Engine/Core/Log.h"
#include "Engine/Tasks/FrameTime.h"
#include "Network/World/CellRawApi.h"
#include "Network/World/IIslandMap.h"

namespace Nimb::Network {

const Protocol::CellSimple* CellSimpleRepo::TryGetCached(const GCell2& coord, Age age) {
    const auto found = _cache.find(coord);
    if (found == _cache.end()) return nullptr;
    // With a limit of 300 seconds, a cell stored at 100 is still fresh at 400. Age::Any skips the
    // check and never evicts.
    if (age == Age::Any || Time::UnscaledNow() <= found->second.Time + MaxStoreTime) return &found->second.Cell;
    _cache.erase(found);
    return nullptr;
}

Task<std::optional<Protocol::CellSimple>> CellSimpleRepo::GetAsync(GCell2 coord) {
    if (!TryGetCached(coord, Age::Any)) co_await GetAsync(std::vector{coord});
    const auto* cell = TryGetCached(coord, Age::Any);
    co_return cell ? std::optional(*cell) : std::nullopt;
}

Task<> CellSimpleRepo::GetAsync(std::vector<GCell2> coords) {
    auto& request = _current ? _reserved : _current;
    if (!request) request = std::make_shared<Request>();
    request->Coords.insert(coords.begin(), coords.end());
    // Taken before Start, which may finish at once and empty _current, the very slot that request
    // refers to.
    const auto end = request->End.GetTask();
    if (&request == &_current) Start(request);
    return end;
}

Task<> CellSimpleRepo::Start(std::shared_ptr<Request> request) {
    std::exception_ptr error;
    try {
        co_await Fetch(request);
    } catch (...) {
        error = std::current_exception();
    }
    // Cleared meanwhile, and its waiters with it.
    if (_current != request) co_return;
    // Emptied before the waiters are told, so one that asks again at once starts a new request
    // instead of joining a finished one.
    _current = nullptr;
    error ? request->End.SetException(error) : request->End.SetResult();
    StartReserved();
}

Task<> CellSimpleRepo::Fetch(std::shared_ptr<Request> request) {
    std::erase_if(request->Coords, [this](const GCell2& coord) {
        return !_islandMap.IsVillage(coord) || TryGetCached(coord, Age::Fresh);
    });
    if (request->Coords.empty()) co_return;
    const IslandAddress island = _islandMap.Address();
    const auto answer =
        co_await _cellRawApi.GetCellsAsync(island.IslandId, {request->Coords.begin(), request->Coords.end()});
    if (_current != request) co_return;
    std::vector<Protocol::CellSimple> cells;
    Protocol::CellSimple::FromCellList(*answer, island.WorldId, cells);
    // Drops cells that Invalidate took out of the request while it was under way.
    std::erase_if(cells, [&](const auto& cell) { return !request->Coords.contains(cell.Coord()); });
    for (const auto& cell : cells) _cache.insert_or_assign(cell.Coord(), StoredCell{cell, Time::UnscaledNow()});
    // A second loop, so that listeners find the whole group cached already.
    for (const auto& cell : cells) OnAddCell(cell);
}

void CellSimpleRepo::StartReserved() {
    // A resumed waiter may have started a request already; the reserved one then waits for that to
    // end.
    if (_current || !_reserved) return;
    _current = std::exchange(_reserved, nullptr);
    Start(_current);
}

void CellSimpleRepo::Invalidate(const GCell2& coord) {
    // The filter in Fetch leaves only uncached cells in the request, so a coordinate is looked for
    // there only if the cache had none.
    if (_cache.erase(coord) == 0 && _current) _current->Coords.erase(coord);
}

void CellSimpleRepo::Clear() {
    _cache.clear();
    // Both slots are emptied before cancelling, so waiters that ask again get a new request.
    const auto current = std::exchange(_current, nullptr);
    const auto reserved = std::exchange(_reserved, nullptr);
    for (const auto& request : {current, reserved}) {
        if (request) request->End.TrySetCancelled();
    }
}

}
