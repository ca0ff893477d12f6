/*
 * Declares the call that spends time tickets on a clean robot, as an interface and as the class
 * that implements it by way of the sender in Api.
 */
#pragma once

#include "Base/Types/CityKeys.h"
#include "Base/Types/ShopKeys.h"
#include "Engine/Injection/TypeKey.h"
#include "Network/Requests/Api.h"
#include "Network/Requests/ResultTypes.h"
#include "Network/World/Fwd.h"

namespace Nimb::Network {

using UseTimeTicketForCleanRobotApiResult = SendResult<Protocol::ProtoUseTimeTicketForCleanRobotRes>;

struct ITimeTicketApi {
    virtual ~ITimeTicketApi() = default;
    virtual Task<UseTimeTicketForCleanRobotApiResult> UseTimeTicketForCleanRobotAsync(CleanRobotGuid guid,
                                                                                      FunctionalItemKey ticketKey,
                                                                                      int amount) = 0;
};

/* Adds no state of its own: the constructors are inherited from Api, which also supplies the
   sender that the request goes through. */
class TimeTicketApi : public Api, public ITimeTicketApi {
public:
    using Interfaces = Types<ITimeTicketApi>;
    using Api::Api;

    Task<UseTimeTicketForCleanRobotApiResult> UseTimeTicketForCleanRobotAsync(CleanRobotGuid guid,
                                                                              FunctionalItemKey ticketKey,
                                                                              int amount) override;
};

}
