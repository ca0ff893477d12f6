/*
 * Declares the interface through which callers reach the blueprint magazine, and the class that
 * implements it over the network. The list calls yield a SendResult around their reply type, the
 * search a shared pointer to its constant reply.
 */
#pragma once

#include "Base/Types/TimeValues.h"
#include "Engine/Core/Guid.h"
#include "Engine/Injection/TypeKey.h"
#include "Network/Requests/Api.h"
#include "Network/Requests/ResultTypes.h"
#include "Network/World/Fwd.h"

namespace Nimb::Network {

using GetCustomMagazineCategoryListApiResult = SendResult<Protocol::ProtoGetCustomMagazineCategoryListRes>;
using GetCustomMagazineBlueprintListApiResult = SendResult<Protocol::ProtoGetCustomMagazineBlueprintListRes>;

// The magazine that the makers of the game compose out of players' blueprints.
struct IBlueprintMagazineApi {
    // Virtual, so an implementation can be destroyed through a pointer to the interface.
    virtual ~IBlueprintMagazineApi() = default;
    // Changes nothing when there is nothing newer than the caller has.
    virtual Task<GetCustomMagazineCategoryListApiResult> GetCustomMagazineCategoryListAsync(UtcTime lastUpdateTime) = 0;
    // Category guid and version travel together in the request; startIndex and count choose the
    // page within that category.
    virtual Task<GetCustomMagazineBlueprintListApiResult> GetCustomMagazineBlueprintListAsync(Guid categoryGuid,
                                                                                              int categoryVersion,
                                                                                              int startIndex,
                                                                                              int count) = 0;
    // The reply is shared and constant, so holders read it but must copy it to change anything.
    virtual Task<std::shared_ptr<const Protocol::ProtoSearchBlueprintByNameRes>> SearchBlueprintByNameAsync(
        std::string searchKeyword) = 0;
};

// Has no fields of its own and inherits the constructors of Api, which provides the sender that
// the methods use. Interfaces names the interface that this class is offered under.
class BlueprintMagazineApi : public Api, public IBlueprintMagazineApi {
public:
    using Interfaces = Types<IBlueprintMagazineApi>;
    using Api::Api;

    Task<GetCustomMagazineCategoryListApiResult> GetCustomMagazineCategoryListAsync(UtcTime lastUpdateTime) override;
    Task<GetCustomMagazineBlueprintListApiResult> GetCustomMagazineBlueprintListAsync(Guid categoryGuid,
                                                                                      int categoryVersion,
                                                                                      int startIndex,
                                                                                      int count) override;
    Task<std::shared_ptr<const Protocol::ProtoSearchBlueprintByNameRes>> SearchBlueprintByNameAsync(
        std::string searchKeyword) override;
};

}
