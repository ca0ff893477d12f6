#pragma once

#include "Base/Geometry/CellAddress.h"
#include "Engine/Injection/TypeKey.h"
#include "Network/Requests/Api.h"
#include "Network/Requests/ResultTypes.h"
#include "Network/World/Fwd.h"

namespace Nimb::Network {

using MoveVillageApiResult = SendResult<Protocol::ProtoMoveVillageRes>;

// Moves the player's village.
struct ITownManagementApi {
    virtual ~ITownManagementApi() = default;
    virtual Task<MoveVillageApiResult> MoveVillageAsync(IslandAddress islandAddress, GCell2 destCellCoord) = 0;
    // The payload is "complete", or "wait" when the world is full for now. Throws an Exception for any other answer.
    virtual Task<ApiResult> MoveWorldAsync(WorldId worldId) = 0;
};

class TownManagementApi : public Api, public ITownManagementApi {
public:
    using Interfaces = Types<ITownManagementApi>;
    using Api::Api;

    Task<MoveVillageApiResult> MoveVillageAsync(IslandAddress islandAddress, GCell2 destCellCoord) override;
    Task<ApiResult> MoveWorldAsync(WorldId worldId) override;
};

}
