/*
 * Declares the request for rolling notices and the class that sends it.
 */
#pragma once

#include "Engine/Injection/TypeKey.h"
#include "Network/Player/Fwd.h"
#include "Network/Requests/Api.h"
#include "Network/Requests/ResultTypes.h"

namespace Nimb::Network {

using GetRollingNoticesIndirectApiResult = TrySendIndirectResponse<Protocol::ProtoGetRollingNoticesRes>;

struct INoticeApi {
    virtual ~INoticeApi() = default;
    // The texts that run over the screen.
    virtual Task<GetRollingNoticesIndirectApiResult> GetRollingNoticesIndirectAsync() = 0;
};

// Keeps no notices between calls, so the caller holds the texts and decides when to ask again.
class NoticeApi : public Api, public INoticeApi {
public:
    using Interfaces = Types<INoticeApi>;
    using Api::Api;

    Task<GetRollingNoticesIndirectApiResult> GetRollingNoticesIndirectAsync() override;
};

}
