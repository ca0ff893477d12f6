/*
 * Declares the clean robot requests as an interface and the class that sends them. CleanRobotApi
 * names the interface in Interfaces, inherits its constructors from Api and declares no fields.
 * Each call takes a guid and gives a task whose result is typed by the protobuf answer.
 */
#pragma once

#include "Base/Types/CityKeys.h"
#include "Engine/Injection/TypeKey.h"
#include "Network/Requests/Api.h"
#include "Network/Requests/ResultTypes.h"
#include "Network/World/Fwd.h"

namespace Nimb::Network {

using CompleteImmediatelyCleanRobotApiResult = SendResult<Protocol::ProtoCompleteImmediatelyCleanRobotRes>;
using BuyCleanRobotApiResult = SendResult<Protocol::ProtoBuyCleanRobotRes>;

// The robots themselves. Their work goes on until it is finished where it was started.
struct ICleanRobotApi {
    virtual ~ICleanRobotApi() = default;
    // For crystals.
    virtual Task<CompleteImmediatelyCleanRobotApiResult> CompleteImmediatelyCleanRobotAsync(CleanRobotGuid guid) = 0;
    // The robot that is added to the model is the one that the answer names.
    virtual Task<BuyCleanRobotApiResult> BuyCleanRobotAsync(CleanRobotGuid guid) = 0;
};

class CleanRobotApi : public Api, public ICleanRobotApi {
public:
    using Interfaces = Types<ICleanRobotApi>;
    using Api::Api;

    Task<CompleteImmediatelyCleanRobotApiResult> CompleteImmediatelyCleanRobotAsync(CleanRobotGuid guid) override;
    Task<BuyCleanRobotApiResult> BuyCleanRobotAsync(CleanRobotGuid guid) override;
};

}
