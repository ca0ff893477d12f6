/*
 * Declares the query for a user's total interaction counts; the answer is a shared pointer to a
 * const message, so its holders can keep it but not alter it.
 */
#pragma once

#include "Engine/Injection/TypeKey.h"
#include "Network/Requests/Api.h"
#include "Network/World/Fwd.h"

namespace Nimb::Network {

struct IUserInteractionApi {
    virtual ~IUserInteractionApi() = default;
    virtual Task<std::shared_ptr<const Protocol::ProtoGetUserTotalInteractionCountsRes>>
    GetUserTotalInteractionCountsAsync(Mid mid) = 0;
};

class UserInteractionApi : public Api, public IUserInteractionApi {
public:
    using Interfaces = Types<IUserInteractionApi>;
    using Api::Api;

    Task<std::shared_ptr<const Protocol::ProtoGetUserTotalInteractionCountsRes>> GetUserTotalInteractionCountsAsync(
        Mid mid) override;
};

}
