#pragma once

#include <optional>
#include <span>

#include "Network/World/Fwd.h"

// What the two ways to ask for cells have in common.
namespace Nimb::Network::CellRequests {

Protocol::ProtoGetCellsReq Cells(IslandId islandId, std::span<const GCell2> coords);
Protocol::ProtoGetVillageDetailByIdReq VillageDetail(VillageGuid villageGuid);
Protocol::ProtoGetVillageDetailByIdReq VillageDetail(WorldId worldId, VillageGuid villageGuid);

// The village on the cell, if there is one. Throws what CellIdParser throws.
std::optional<VillageGuid> FindVillage(const Protocol::ProtoGetCellsRes& answer, const CellId& cellId);

}
