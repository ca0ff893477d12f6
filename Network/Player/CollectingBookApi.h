/*
 * Declares the call that claims a block group's reward, as an interface and a class over the
 * request sender.
 */
#pragma once

#include "Base/Types/BlockKeys.h"
#include "Engine/Injection/TypeKey.h"
#include "Network/Player/Fwd.h"
#include "Network/Requests/Api.h"
#include "Network/Requests/ResultTypes.h"

namespace Nimb::Network {

using GetBlockCollectingBookRewardApiResult = SendResult<Protocol::ProtoGetBlockCollectingBookRewardRes>;

struct ICollectingBookApi {
    // Virtual so that deleting an implementation through this interface runs its own destructor.
    virtual ~ICollectingBookApi() = default;
    // The player has all blocks of the group.
    virtual Task<GetBlockCollectingBookRewardApiResult> GetBlockCollectingBookRewardAsync(BlockGroupKey key) = 0;
};

class CollectingBookApi : public Api, public ICollectingBookApi {
public:
    using Interfaces = Types<ICollectingBookApi>;
    using Api::Api;

    Task<GetBlockCollectingBookRewardApiResult> GetBlockCollectingBookRewardAsync(BlockGroupKey key) override;
};

}
