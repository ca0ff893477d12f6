/*
 * Declares the interface for touring the cities of hosts, with a result type for each call, and
 * the class that implements it. A tour is started for a host and ended for the same host, by one
 * of two calls that both leave the entry Completed.
 */
#pragma once

#include "Base/Types/PlayerKeys.h"
#include "Engine/Injection/TypeKey.h"
#include "Model/Records/Cities/CityTourRecords.h"
#include "Network/Player/Fwd.h"
#include "Network/Requests/Api.h"
#include "Network/Requests/ResultTypes.h"

namespace Nimb::Network {

// Belongs to fetching the list, the one call here whose result is a TrySendResult; the others
// return a SendResult.
enum class GetCityTourRecommendListError { SVR_ERROR_53407_EMPTY_CITY_TOUR_RECOMMEND_POOL };
using GetCityTourRecommendListApiResult =
    TrySendResult<Protocol::ProtoGetCityTourRecommendListRes, GetCityTourRecommendListError>;
using DiscardCityTourApiResult = SendResult<Protocol::ProtoDiscardCityTourRes>;
using StartCityTourApiResult = SendResult<Protocol::ProtoStartCityTourRes>;
using ReceiveCityTourRewardApiResult = SendResult<Protocol::ProtoReceiveCityTourRewardRes>;
using GetCityTourRewardHistoryApiResult = SendResult<Protocol::ProtoGetCityTourRewardHistoryRes>;
using ReceiveCityTourPickUpPipoApiResult = SendResult<Protocol::ProtoReceiveCityTourPickUpPipoRes>;

// Tours through the cities of others, who are their hosts.
struct ICityTourApi {
    virtual ~ICityTourApi() = default;
    // Resets the list of cities once a day.
    virtual Task<GetCityTourRecommendListApiResult> GetCityTourRecommendListAsync(bool needReset) = 0;
    // Ends a tour before all is found.
    virtual Task<DiscardCityTourApiResult> DiscardCityTourAsync(Mid hostMid) = 0;
    // As many boxes as the city has places for.
    virtual Task<StartCityTourApiResult> StartCityTourAsync(Mid hostMid, int limitRewardCount) = 0;
    // Names only the tier, not the host. What was won is decided by the reply, which may hold no
    // rewards.
    virtual Task<ReceiveCityTourRewardApiResult> ReceiveCityTourRewardAsync(CityTourRewardTier tier) = 0;
    // Ends a tour on which all was found.
    virtual Task<GetCityTourRewardHistoryApiResult> GetCityTourRewardHistoryAsync(Mid hostMid) = 0;
    // Sends an empty request. The reply can carry rewards, a payment and a village buff, and all
    // of them are put into one transaction.
    virtual Task<ReceiveCityTourPickUpPipoApiResult> ReceiveCityTourPickUpPipoAsync() = 0;
};

// Adds no fields to Api, so the host must be passed again to each call that changes an entry.
class CityTourApi : public Api, public ICityTourApi {
public:
    using Interfaces = Types<ICityTourApi>;
    using Api::Api;

    Task<GetCityTourRecommendListApiResult> GetCityTourRecommendListAsync(bool needReset) override;
    Task<DiscardCityTourApiResult> DiscardCityTourAsync(Mid hostMid) override;
    Task<StartCityTourApiResult> StartCityTourAsync(Mid hostMid, int limitRewardCount) override;
    Task<ReceiveCityTourRewardApiResult> ReceiveCityTourRewardAsync(CityTourRewardTier tier) override;
    Task<GetCityTourRewardHistoryApiResult> GetCityTourRewardHistoryAsync(Mid hostMid) override;
    Task<ReceiveCityTourPickUpPipoApiResult> ReceiveCityTourPickUpPipoAsync() override;
};

}
