/*
 * Declares the single request that sets up a home, as an interface and as the class that sends it,
 * with the resulting model change in an ApiResult.
 */
#pragma once

#include "Engine/Injection/TypeKey.h"
#include "Network/Requests/Api.h"
#include "Network/Requests/ResultTypes.h"
#include "Network/World/Fwd.h"

namespace Nimb::Network {

struct IHomeApi {
    virtual ~IHomeApi() = default;
    // Gives a new player's home its first blocks.
    virtual Task<ApiResult> InitHomeAsync() = 0;
};

class HomeApi : public Api, public IHomeApi {
public:
    using Interfaces = Types<IHomeApi>;
    using Api::Api;

    Task<ApiResult> InitHomeAsync() override;
};

}
