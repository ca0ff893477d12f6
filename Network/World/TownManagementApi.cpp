/*
 * Moves the village to a cell of a given island or to a given world. Both calls take the resulting
 * cell from the server's answer, complete it with the requested world id, and build a
 * VillageRelocation transaction that also counts the move. MoveVillageAsync does so in a callback
 * given to Send, while MoveWorldAsync awaits the answer first, because the result code decides
 * whether there is a move at all.
 */
#include "Network/World/TownManagementApi.h"

#include "Model/Transactions/Commands/ProgressCommands.h"
#include "Model/Transactions/Commands/VillageCommands.h"
#include "Model/Transactions/UpdateResourceCommandUtils.h"
#include "Network/Requests/SenderUtils.h"
#include "Protocol/Services/WorldService.pb.h"

namespace Nimb::Network {

namespace {

// A cell id yields only the island and the coordinate, so the caller has to supply the world.
CellAddress AddressOf(WorldId worldId, std::string_view cellId) {
    const CellId cell = CellIdParser::Parse(cellId);
    return CellAddress(worldId, cell.IslandId, cell.CellCoord);
}

}

Task<MoveVillageApiResult> TownManagementApi::MoveVillageAsync(IslandAddress islandAddress, GCell2 destCellCoord) {
    Protocol::ProtoMoveVillageReq request;
    request.set_tocellid(CellIdParser::ToCellId(destCellCoord, islandAddress.IslandId));
    return Send(*_sender, Rpcs::MoveVillage, request, [islandAddress](const Protocol::ProtoMoveVillageRes& response) {
        CommandList commands;
        // Where the server has put it, which may be elsewhere.
        commands.Add<UpdateVillageLocationCommand>(
            AddressOf(islandAddress.WorldId, response.resultmoveinfo().tocellid()));
        commands.Add<IncreaseAccumulatedCountCommand>(PlayEventType::VillageMoving);
        if (response.has_crystalupdateres()) {
            UpdateResourceCommandUtils::AppendCommands(commands, CurrencyType::Crystal, response.crystalupdateres(),
                                                       true);
        }
        return Transaction(TransactionType::VillageRelocation, std::move(commands));
    });
}

Task<ApiResult> TownManagementApi::MoveWorldAsync(WorldId worldId) {
    Protocol::ProtoMoveWorldReq request;
    request.set_worldid(worldId.GetValue());
    const auto response = co_await Send(*_sender, Rpcs::MoveWorld, request);
    // Has to come before the next check, which would throw for "wait". The village has not moved,
    // so the transaction stays empty.
    if (response->resultcode() == "wait") co_return ApiResult({}, response->resultcode());
    if (response->resultcode() != "complete") throw Exception("빌리지 할당 중 알수없는 오류가 발생했습니다.");
    CommandList commands;
    // Unlike MoveVillageAsync, this also passes on the village id from the answer.
    commands.Add<UpdateVillageLocationCommand>(AddressOf(worldId, response->cellid()),
                                               VillageGuid(response->villageid()));
    commands.Add<IncreaseAccumulatedCountCommand>(PlayEventType::VillageMoving);
    co_return ApiResult(Transaction(TransactionType::VillageRelocation, std::move(commands)), response->resultcode());
}

}
