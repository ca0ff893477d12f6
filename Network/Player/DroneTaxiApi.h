/*
 * Declares the drone taxi payment behind an interface, so that callers depend on the interface
 * alone while the class sends the request with what its Api base holds.
 */
#pragma once

#include "Engine/Injection/TypeKey.h"
#include "Network/Player/Fwd.h"
#include "Network/Requests/Api.h"
#include "Network/Requests/ResultTypes.h"

namespace Nimb::Network {

using PayDroneTaxiApiResult = SendResult<Protocol::ProtoPayForCityTourTaxiFareRes>;

struct IDroneTaxiApi {
    virtual ~IDroneTaxiApi() = default;
    virtual Task<PayDroneTaxiApiResult> PayDroneTaxiAsync() = 0;
};

class DroneTaxiApi : public Api, public IDroneTaxiApi {
public:
    using Interfaces = Types<IDroneTaxiApi>;
    using Api::Api;

    Task<PayDroneTaxiApiResult> PayDroneTaxiAsync() override;
};

}
