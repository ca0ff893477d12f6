/*
 * Builds the requests for cells and village details and finds the village on a cell in an answer.
 * The functions keep no state.
 */
#include "Network/World/CellRequests.h"

#include "Base/Geometry/CellAddress.h"
#include "Model/Records/Wire/Places.h"
#include "Protocol/Services/WorldService.pb.h"

namespace Nimb::Network::CellRequests {

Protocol::ProtoGetCellsReq Cells(IslandId islandId, std::span<const GCell2> coords) {
    Protocol::ProtoGetCellsReq request;
    request.set_islandid(islandId.GetValue());
    for (const GCell2& coord : coords) *request.add_cellcoords() = Marshal(coord);
    return request;
}

Protocol::ProtoGetVillageDetailByIdReq VillageDetail(VillageGuid villageGuid) {
    Protocol::ProtoGetVillageDetailByIdReq request;
    request.set_villageid(villageGuid.GetValue());
    return request;
}

Protocol::ProtoGetVillageDetailByIdReq VillageDetail(WorldId worldId, VillageGuid villageGuid) {
    auto request = VillageDetail(villageGuid);
    // The overload without a world leaves this field unset.
    request.set_worldid(worldId.GetValue());
    return request;
}

std::optional<VillageGuid> FindVillage(const Protocol::ProtoGetCellsRes& answer, const CellId& cellId) {
    for (const auto& cell : answer.cells()) {
        if (CellIdParser::Parse(cell.id()) != cellId) continue;
        // The cell only carries a village id, which counts only if the answer also describes that
        // village. With id 7 and descriptions for 3 and 7 the result is 7; with 3 alone it is
        // empty.
        for (const auto& village : answer.villagebaseinfos()) {
            if (village.id() == cell.villageid()) return VillageGuid(village.id());
        }
        return std::nullopt;
    }
    return std::nullopt;
}

}
