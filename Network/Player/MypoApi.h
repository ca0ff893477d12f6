/*
 * Declares the call that changes the look of the player's own Pipo.
 */
#pragma once

#include "Base/Records/PipoAppearance.h"
#include "Engine/Injection/TypeKey.h"
#include "Network/Player/Fwd.h"
#include "Network/Requests/Api.h"
#include "Network/Requests/ResultTypes.h"

namespace Nimb::Network {

using UpdateMypoAppearanceApiResult = SendResult<Protocol::ProtoUpdateMypoAppearanceRes>;

// The Pipo that stands for the player.
struct IMypoApi {
    virtual ~IMypoApi() = default;
    // The whole appearance goes into the request, not a difference. To change one piece, start
    // from the current look and keep the rest.
    virtual Task<UpdateMypoAppearanceApiResult> UpdateMypoAppearanceAsync(PipoCostumeAppearance appearance) = 0;
};

class MypoApi : public Api, public IMypoApi {
public:
    using Interfaces = Types<IMypoApi>;
    using Api::Api;

    Task<UpdateMypoAppearanceApiResult> UpdateMypoAppearanceAsync(PipoCostumeAppearance appearance) override;
};

}
