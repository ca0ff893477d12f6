/*
 * Declares how to ask for a village's detail by village, with or without its world, or by cell.
 * Answers are shared pointers to const messages, so holders can share one but not change it
 * through them.
 */
#pragma once

#include "Base/Types/VillageKeys.h"
#include "Engine/Injection/TypeKey.h"
#include "Network/Requests/Api.h"
#include "Network/World/Fwd.h"

namespace Nimb::Network {

struct ICellApi {
    using VillageDetail = std::shared_ptr<const Protocol::ProtoVillageDetail>;

    virtual ~ICellApi() = default;
    virtual Task<VillageDetail> GetVillageDetailAsync(WorldId worldId, VillageGuid villageGuid) = 0;
    virtual Task<VillageDetail> GetVillageDetailAsync(VillageGuid villageGuid) = 0;
    // Null for a cell without a village.
    virtual Task<VillageDetail> GetVillageDetailAsync(CellId cellId) = 0;
};

// Inherits the constructors of Api, so it is built from the same arguments.
class CellApi : public Api, public ICellApi {
public:
    using Interfaces = Types<ICellApi>;
    using Api::Api;

    Task<VillageDetail> GetVillageDetailAsync(WorldId worldId, VillageGuid villageGuid) override;
    Task<VillageDetail> GetVillageDetailAsync(VillageGuid villageGuid) override;
    Task<VillageDetail> GetVillageDetailAsync(CellId cellId) override;
};

}
