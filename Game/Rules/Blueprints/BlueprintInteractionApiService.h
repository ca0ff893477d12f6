/*
 * Declares the request for the buyers of a blueprint, as an interface and the implementation
 * behind it. The result pairs each user with a follow flag, drawn from the network response and
 * the follow cache together.
 */
#pragma once

#include "Engine/Injection/TypeKey.h"
#include "Engine/Tasks/Task.h"
#include "Game/Rules/Fwd.h"
#include "Model/Records/Players/UserSummaries.h"

namespace Nimb::Game {

struct BlueprintBuyer {
    UserInfoRecord User;
    // The player follows them.
    bool IsFollowed = false;
};

struct IBlueprintInteractionApiService {
    virtual ~IBlueprintInteractionApiService() = default;
    virtual Task<std::vector<BlueprintBuyer>> GetBuyerList(BlueprintGuid blueprint) = 0;
};

class BlueprintInteractionApiService : public Object, public IBlueprintInteractionApiService {
public:
    using Interfaces = Types<IBlueprintInteractionApiService>;

    BlueprintInteractionApiService(Network::IBlueprintApi& blueprintApi, const FollowUserUpdateCache& follows)
        : _blueprintApi(blueprintApi), _follows(follows) {}
    Task<std::vector<BlueprintBuyer>> GetBuyerList(BlueprintGuid blueprint) override;

private:
    Network::IBlueprintApi& _blueprintApi;
    // Only read here, and held by reference like the API, so both must outlive the service and its
    // running requests.
    const FollowUserUpdateCache& _follows;
};

}
