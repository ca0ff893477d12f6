/*
 * Asks for cells and village details directly on the sender's channel, with headers and a deadline
 * made anew for each call. The lookups by cell build on GetCellsAsync and then pick the cell or
 * village out of its answer. Failures are logged where a call is wrapped in Logged, and passed on
 * either way.
 */
#include "Network/World/CellRawApi.h"

#include "Base/Geometry/CellAddress.h"
#include "Base/Records/PipoAppearance.h"
#include "Engine/Core/Log.h"
#include "Model/Records/Wire/Users.h"
#include "Network/Requests/MetadataProvider.h"
#include "Network/Requests/Sender.h"
#include "Network/World/CellRequests.h"
#include "Protocol/CellSimple.h"
#include "Protocol/Rpcs.h"
#include "Protocol/Services/WorldService.pb.h"

namespace Nimb::Network {

namespace Rpcs = Protocol::Rpcs;

namespace {

// Hands on the failure, too.
template <class T>
Task<T> Logged(Task<T> call) {
    // The await has to stay inside the try: handing the task on without awaiting it would let its
    // exception surface later, past this catch.
    try {
        co_return co_await call;
    } catch (...) {
        Log::Exception(std::current_exception());
        throw;
    }
}

}

template <class TRequest, class TResponse>
Task<std::shared_ptr<const TResponse>> CellRawApi::Call(const Protocol::Rpc<TRequest, TResponse>& rpc,
                                                        TRequest request) {
    const auto headers = _sender->MetadataProvider().CreateHeaders(Guid::New(), _sender->Now(), LogContext::Left);
    // A fixed moment rather than a duration, so everything from here on counts against the
    // timeout.
    const Deadline deadline = std::chrono::system_clock::now() + Sender::Timeout;
    const auto answer =
        co_await _sender->Channel()->Call(rpc.Path, std::make_shared<const TRequest>(std::move(request)),
                                          std::make_shared<TResponse>(), headers, deadline, CancellationToken());
    // The cast is unchecked. It relies on the channel handing back a message of the type that was
    // passed in to be filled.
    co_return std::static_pointer_cast<const TResponse>(answer);
}

Task<std::shared_ptr<const Protocol::ProtoGetCellsRes>> CellRawApi::GetCellsAsync(IslandId islandId,
                                                                                  std::vector<GCell2> coords) {
    return Logged(Call(Rpcs::GetCells, CellRequests::Cells(islandId, coords)));
}

Task<Protocol::CellSimple> CellRawApi::GetCellAsync(CellAddress cellAddress) {
    const auto answer = co_await GetCellsAsync(cellAddress.IslandId, {cellAddress.Coord});
    std::vector<Protocol::CellSimple> cells;
    Protocol::CellSimple::FromCellList(*answer, cellAddress.WorldId, cells);
    // Calling front() on an empty vector would be undefined, so a missing cell becomes an
    // exception here.
    if (cells.empty()) throw InvalidOperationException("The server does not know the cell " + cellAddress.ToString());
    co_return cells.front();
}

Task<ICellRawApi::VillageDetail> CellRawApi::GetVillageDetailAsync(CellId cellId) {
    const auto cells = co_await GetCellsAsync(cellId.IslandId, {cellId.CellCoord});
    const auto village = CellRequests::FindVillage(*cells, cellId);
    if (!village) co_return nullptr;
    // The overload by village does not log by itself, so it is wrapped here; a direct call to it
    // leaves logging to its caller.
    const auto detail = co_await Logged(GetVillageDetailAsync(*village));
    if (!IsRobot(detail->base())) co_return detail;
    // A robot's village stands on many cells.
    const auto copy = std::make_shared<Protocol::ProtoVillageDetail>(*detail);
    // The answer names one cell, which need not be the one asked for, so the requested cell is
    // written in. This is done on a copy because the received message is const and may be shared.
    copy->mutable_base()->set_cellid(CellIdParser::ToCellId(cellId));
    co_return copy;
}

Task<ICellRawApi::VillageDetail> CellRawApi::GetVillageDetailAsync(VillageGuid villageGuid) {
    return Call(Rpcs::GetVillageDetailById, CellRequests::VillageDetail(villageGuid));
}

Task<ICellRawApi::VillageDetail> CellRawApi::GetVillageDetailAsync(WorldId worldId, VillageGuid villageGuid) {
    return Call(Rpcs::GetVillageDetailById, CellRequests::VillageDetail(worldId, villageGuid));
}

}
