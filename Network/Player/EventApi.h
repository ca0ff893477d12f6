/*
 * Declares the calls that read in-game events and claim rewards for missions and attendance.
 * Callers work against the interface, and the class implements it on top of its Api base. The
 * aliases tie each call to its protocol response.
 */
#pragma once

#include "Base/Types/ProgressKeys.h"
#include "Engine/Injection/TypeKey.h"
#include "Network/Player/Fwd.h"
#include "Network/Requests/Api.h"
#include "Network/Requests/ResultTypes.h"

namespace Nimb::Network {

using GetEventInfosApiResult = SendResult<Protocol::ProtoGetInGameEventInfosRes>;
using ReceiveMissionEventRewardsApiResult = SendResult<Protocol::ProtoReceiveMissionEventRewardsRes>;
using ReceiveAttendanceEventRewardsApiResult = SendResult<Protocol::ProtoReceiveAttendanceEventRewardsRes>;

struct IEventApi {
    virtual ~IEventApi() = default;
    virtual Task<GetEventInfosApiResult> GetEventInfosAsync() = 0;
    // Takes group keys and mission keys together, so one request can claim both kinds. The lists
    // are taken by value because the implementation still needs them once the answer is there.
    virtual Task<ReceiveMissionEventRewardsApiResult> ReceiveMissionEventRewardsAsync(
        std::vector<EventGroupKey> groups, std::vector<EventMissionKey> missions) = 0;
    // For each day up to this one.
    virtual Task<ReceiveAttendanceEventRewardsApiResult> ReceiveAttendanceEventRewardsAsync(EventKey key,
                                                                                            int lastDay) = 0;
};

class EventApi : public Api, public IEventApi {
public:
    using Interfaces = Types<IEventApi>;
    using Api::Api;

    Task<GetEventInfosApiResult> GetEventInfosAsync() override;
    Task<ReceiveMissionEventRewardsApiResult> ReceiveMissionEventRewardsAsync(
        std::vector<EventGroupKey> groups, std::vector<EventMissionKey> missions) override;
    Task<ReceiveAttendanceEventRewardsApiResult> ReceiveAttendanceEventRewardsAsync(EventKey key, int lastDay) override;
};

}
