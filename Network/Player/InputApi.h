/*
 * Declares the server check for typed names, as an interface and the class that implements it with
 * one request.
 */
#pragma once

#include "Engine/Injection/TypeKey.h"
#include "Network/Player/Fwd.h"
#include "Network/Requests/Api.h"

namespace Nimb::Network {

// The result is the bare response, shared and constant. The caller has to read the verdict from
// it, since no model record changes.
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

    // Both flags go to the server as given. This class applies no naming rule of its own.
    Task<std::shared_ptr<const Protocol::ProtoValidateNameRes>> ValidateNameAsync(std::string text,
                                                                                  bool allowSpecialChar,
                                                                                  bool useNimbDict) override;
};

}
