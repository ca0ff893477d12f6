/*
 * Declares three asynchronous queries about the world as an interface, together with a class on
 * top of Api that implements it. Callers can depend on the interface alone, so another
 * implementation can stand in its place. Each query takes a single key and returns a task that
 * yields a shared response message which its readers cannot modify.
 */
#pragma once

#include "Base/Types/BuildingKeys.h"
#include "Base/Types/PlayerKeys.h"
#include "Engine/Injection/TypeKey.h"
#include "Network/Requests/Api.h"
#include "Network/World/Fwd.h"

namespace Nimb::Network {

struct IWorldQueryApi {
    virtual ~IWorldQueryApi() = default;
    virtual Task<std::shared_ptr<const Protocol::ProtoGetOwnCellIdRes>> GetOwnCellIdAsync(Mid mid) = 0;
    virtual Task<std::shared_ptr<const Protocol::ProtoGetSegmentRes>> GetSegmentAsync(SegmentGuid segmentGuid) = 0;
    virtual Task<std::shared_ptr<const Protocol::ProtoGetWorldIslandRes>> GetWorldIslandAsync(
        IslandAddress islandAddress) = 0;
};

class WorldQueryApi : public Api, public IWorldQueryApi {
public:
    using Interfaces = Types<IWorldQueryApi>;
    using Api::Api;

    Task<std::shared_ptr<const Protocol::ProtoGetOwnCellIdRes>> GetOwnCellIdAsync(Mid mid) override;
    Task<std::shared_ptr<const Protocol::ProtoGetSegmentRes>> GetSegmentAsync(SegmentGuid segmentGuid) override;
    Task<std::shared_ptr<const Protocol::ProtoGetWorldIslandRes>> GetWorldIslandAsync(
        IslandAddress islandAddress) override;
};

}
