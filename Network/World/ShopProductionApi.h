/*
 * Declares the calls that place a Pipo in a slot of a shop segment, take one out, and collect the
 * profit of one segment or of several. Callers hold the interface, and ShopProductionApi
 * implements it on top of Api. Each call returns a Task whose SendResult is typed by the protocol
 * response of that call, so the outcome is known only after the wait.
 */
#pragma once

#include "Base/Records/CompositeKeys.h"
#include "Engine/Injection/TypeKey.h"
#include "Network/Requests/Api.h"
#include "Network/Requests/ResultTypes.h"
#include "Network/World/Fwd.h"

namespace Nimb::Network {

using PlacePipoInSegmentSlotApiResult = SendResult<Protocol::ProtoPlacePipoInSegmentSlotRes>;
using RemovePipoFromSegmentSlotApiResult = SendResult<Protocol::ProtoRemovePipoFromSegmentSlotRes>;
using CollectProfitFromShopSegmentApiResult = SendResult<Protocol::ProtoCollectProfitFromShopSegmentRes>;
using AllCollectProfitFromShopSegmentApiResult = SendResult<Protocol::ProtoAllCollectProfitFromShopSegmentRes>;

// Pipos work in the slots of shops, which earn block pieces.
struct IShopProductionApi {
    virtual ~IShopProductionApi() = default;
    virtual Task<PlacePipoInSegmentSlotApiResult> PlacePipoInSegmentSlotAsync(SegmentGuid segmentGuid,
                                                                              PerkPipoGuid perkPipoGuid,
                                                                              int slotIndex) = 0;
    // The segment and the slot say who leaves, so no PerkPipoGuid is needed.
    virtual Task<RemovePipoFromSegmentSlotApiResult> RemovePipoFromSegmentSlotAsync(SegmentGuid segmentGuid,
                                                                                    int slotIndex) = 0;
    virtual Task<CollectProfitFromShopSegmentApiResult> CollectProfitFromShopSegmentAsync(SegmentGuid segmentGuid) = 0;
    // One request carries the whole list, and the answer may cover fewer segments than were asked
    // for: with two asked and one answered, the transaction counts 1.
    virtual Task<AllCollectProfitFromShopSegmentApiResult> AllCollectProfitFromShopSegmentAsync(
        std::vector<SegmentGuid> segmentGuids) = 0;
};

// The constructors come from Api, so it is built from a sender, and it adds no state of its own.
class ShopProductionApi : public Api, public IShopProductionApi {
public:
    using Interfaces = Types<IShopProductionApi>;
    using Api::Api;

    Task<PlacePipoInSegmentSlotApiResult> PlacePipoInSegmentSlotAsync(SegmentGuid segmentGuid,
                                                                      PerkPipoGuid perkPipoGuid,
                                                                      int slotIndex) override;
    Task<RemovePipoFromSegmentSlotApiResult> RemovePipoFromSegmentSlotAsync(SegmentGuid segmentGuid,
                                                                            int slotIndex) override;
    Task<CollectProfitFromShopSegmentApiResult> CollectProfitFromShopSegmentAsync(SegmentGuid segmentGuid) override;
    Task<AllCollectProfitFromShopSegmentApiResult> AllCollectProfitFromShopSegmentAsync(
        std::vector<SegmentGuid> segmentGuids) override;
};

}
