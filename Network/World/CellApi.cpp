/*
 * Fetches village details through the sender. A known village takes one request; a cell takes two,
 * since the village on it has to be found first.
 */
#include "Network/World/CellApi.h"

#include "Base/Geometry/CellAddress.h"
#include "Engine/Tasks/IfAlive.h"
#include "Network/Requests/SenderUtils.h"
#include "Network/World/CellRequests.h"
#include "Protocol/Services/WorldService.pb.h"

namespace Nimb::Network {

Task<ICellApi::VillageDetail> CellApi::GetVillageDetailAsync(WorldId worldId, VillageGuid villageGuid) {
    return Send(*_sender, Rpcs::GetVillageDetailById, CellRequests::VillageDetail(worldId, villageGuid));
}

Task<ICellApi::VillageDetail> CellApi::GetVillageDetailAsync(VillageGuid villageGuid) {
    return Send(*_sender, Rpcs::GetVillageDetailById, CellRequests::VillageDetail(villageGuid));
}

Task<ICellApi::VillageDetail> CellApi::GetVillageDetailAsync(CellId cellId) {
    // The span views the one coordinate inside cellId without copying it. Cells reads it before
    // returning, so the request does not depend on it afterwards.
    const auto request = CellRequests::Cells(cellId.IslandId, std::span(&cellId.CellCoord, 1));
    const auto cells = co_await IfAlive(*this, Send(*_sender, Rpcs::GetCells, request));
    const auto village = CellRequests::FindVillage(*cells, cellId);
    if (!village) co_return nullptr;
    co_return co_await GetVillageDetailAsync(*village);
}

}
