/*
 * Declares the quiet counterpart of ICellApi, which also gives out whole lists of cells and single
 * cells in their simple form. The class adds one private template through which its requests go.
 */
#pragma once

#include "Engine/Injection/TypeKey.h"
#include "Network/Requests/Api.h"
#include "Network/World/Fwd.h"
#include "Protocol/Rpc.h"

namespace Nimb::Protocol {

// An incomplete type is enough to declare a function returning a Task of it; code that awaits
// GetCellAsync needs the full definition.
struct CellSimple;

}

namespace Nimb::Network {

// The same questions for those who ask often and in the background: nothing is shown, repeated or restarted. A failure
// reaches the caller as an RpcException.
struct ICellRawApi {
    using VillageDetail = std::shared_ptr<const Protocol::ProtoVillageDetail>;

    virtual ~ICellRawApi() = default;
    virtual Task<std::shared_ptr<const Protocol::ProtoGetCellsRes>> GetCellsAsync(IslandId islandId,
                                                                                  std::vector<GCell2> coords) = 0;
    // Throws an InvalidOperationException when the answer holds no such cell, whereas the village
    // lookup by cell gives null when it finds nothing.
    virtual Task<Protocol::CellSimple> GetCellAsync(CellAddress cellAddress) = 0;
    // Null for a cell without a village.
    virtual Task<VillageDetail> GetVillageDetailAsync(CellId cellId) = 0;
    virtual Task<VillageDetail> GetVillageDetailAsync(VillageGuid villageGuid) = 0;
    virtual Task<VillageDetail> GetVillageDetailAsync(WorldId worldId, VillageGuid villageGuid) = 0;
};

class CellRawApi : public Api, public ICellRawApi {
public:
    using Interfaces = Types<ICellRawApi>;
    using Api::Api;

    Task<std::shared_ptr<const Protocol::ProtoGetCellsRes>> GetCellsAsync(IslandId islandId,
                                                                          std::vector<GCell2> coords) override;
    Task<Protocol::CellSimple> GetCellAsync(CellAddress cellAddress) override;
    Task<VillageDetail> GetVillageDetailAsync(CellId cellId) override;
    Task<VillageDetail> GetVillageDetailAsync(VillageGuid villageGuid) override;
    Task<VillageDetail> GetVillageDetailAsync(WorldId worldId, VillageGuid villageGuid) override;

private:
    // Defined in the source file, so it can be instantiated only there; a use from another source
    // file would not link.
    template <class TRequest, class TResponse>
    Task<std::shared_ptr<const TResponse>> Call(const Protocol::Rpc<TRequest, TResponse>& rpc, TRequest request);
};

}
