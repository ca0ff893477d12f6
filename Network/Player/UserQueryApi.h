/*
 * Declares the lookup of other players, for one or for many, with a choice of which kinds of
 * information to fetch. Results are plain records, not transactions, so a lookup by itself changes
 * nothing in the model. UserQueryApi implements it over the sender from Api.
 */
#pragma once

#include "Engine/Injection/TypeKey.h"
#include "Model/Records/Players/UserSummaries.h"
#include "Network/Player/Fwd.h"
#include "Network/Requests/Api.h"
#include "Network/Requests/ResultTypes.h"
#include "Protocol/Conversions.h"

namespace Nimb::Network {

using Protocol::GetUserInfoReqKindFlag;
using GetUserInfoListIndirectApiResult = TrySendIndirectResponse<std::vector<UserInfoRecord>>;

// Other players in short. What was not asked for stays empty, and so does what the server does not know.
struct IUserQueryApi {
    virtual ~IUserQueryApi() = default;
    // Asks for all kinds of information at once.
    virtual Task<UserInfoRecord> GetSimpleUserAsync(Mid mid) = 0;
    // A player the server does not know gives an empty record, not an error.
    virtual Task<UserInfoRecord> GetUserInfoAsync(GetUserInfoReqKindFlag kinds, Mid mid) = 0;
    // One for each player, in their order.
    virtual Task<std::vector<UserInfoRecord>> GetUserInfoListAsync(GetUserInfoReqKindFlag kinds,
                                                                   std::vector<Mid> mids) = 0;
    // Like the list above, but a failed request comes back inside the response. It is all or
    // nothing: one failed batch fails the whole.
    virtual Task<GetUserInfoListIndirectApiResult> GetUserInfoListIndirectAsync(GetUserInfoReqKindFlag kinds,
                                                                                std::vector<Mid> mids) = 0;
};

// Keeps no cache, so each lookup of a player sends a request.
class UserQueryApi : public Api, public IUserQueryApi {
public:
    using Interfaces = Types<IUserQueryApi>;
    using Api::Api;

    Task<UserInfoRecord> GetSimpleUserAsync(Mid mid) override;
    Task<UserInfoRecord> GetUserInfoAsync(GetUserInfoReqKindFlag kinds, Mid mid) override;
    Task<std::vector<UserInfoRecord>> GetUserInfoListAsync(GetUserInfoReqKindFlag kinds,
                                                           std::vector<Mid> mids) override;
    Task<GetUserInfoListIndirectApiResult> GetUserInfoListIndirectAsync(GetUserInfoReqKindFlag kinds,
                                                                        std::vector<Mid> mids) override;
};

}
