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
    virtual Task<UpdateMypoAppearanceApiResult> UpdateMypoAppearanceAsync(PipoCostumeAppearance appearance) = 0;
};

class MypoApi : public Api, public IMypoApi {
public:
    using Interfaces = Types<IMypoApi>;
    using Api::Api;

    Task<UpdateMypoAppearanceApiResult> UpdateMypoAppearanceAsync(PipoCostumeAppearance appearance) override;
};

struct IInputApi {
    virtual ~IInputApi() = default;
    // Whether others may read what the player typed. The answer names what is wrong with it.
    virtual Task<std::shared_ptr<const Protocol::ProtoValidateNameRes>> ValidateNameAsync(std::string text,
                                                                                          bool allowSpecialChar,
                                                                                          bool useNimbDict) = 0;
};

class InputApi : public Api, public IInputApi {
public:
    using Interfaces = Types<IInputApi>;
    using Api::Api;

    Task<std::shared_ptr<const Protocol::ProtoValidateNameRes>> ValidateNameAsync(std::string text,
                                                                                  bool allowSpecialChar,
                                                                                  bool useNimbDict) override;
};

}
