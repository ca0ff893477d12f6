/*
 * Declares the interface for rating cities, its result types and the class that implements it over
 * the request sender.
 */
#pragma once

#include "Base/Types/Amounts.h"
#include "Base/Types/CityKeys.h"
#include "Engine/Injection/TypeKey.h"
#include "Network/Player/Fwd.h"
#include "Network/Requests/Api.h"
#include "Network/Requests/ResultTypes.h"

namespace Nimb::Network {

// Passed to TrySend when the list is fetched, so this failure is part of that call's result type;
// the other two calls have no such enum.
enum class GetCityRatingInfos2Error { SVR_ERROR_53602_NOT_ENOUGH_CITY_RATING_CANDIDATE };
using GetCityRatingInfos2ApiResult = TrySendResult<Protocol::ProtoGetCityRatingInfos2Res, GetCityRatingInfos2Error>;
using ReceiveCityRatingCycleRewardsApiResult = SendResult<Protocol::ProtoReceiveCityRatingCycleRewardsRes>;
using RateCityApiResult = SendResult<Protocol::Empty>;

// Players rate cities, three in a round.
struct ICityRatingApi {
    virtual ~ICityRatingApi() = default;
    virtual Task<GetCityRatingInfos2ApiResult> GetCityRatingInfos2Async(bool needReset) = 0;
    // For all rounds up to this one.
    virtual Task<ReceiveCityRatingCycleRewardsApiResult> ReceiveCityRatingCycleRewardsAsync(
        int lastCycleForReceiveRewards) = 0;
    // The reply type is Protocol::Empty, so the vote that reaches the model is built from these
    // two arguments alone.
    virtual Task<RateCityApiResult> RateCityAsync(CityRatingSlotIndex slot, CityRatingScore score) = 0;
};

// Takes its constructors from Api and adds no fields, so no state is kept between calls.
class CityRatingApi : public Api, public ICityRatingApi {
public:
    using Interfaces = Types<ICityRatingApi>;
    using Api::Api;

    Task<GetCityRatingInfos2ApiResult> GetCityRatingInfos2Async(bool needReset) override;
    Task<ReceiveCityRatingCycleRewardsApiResult> ReceiveCityRatingCycleRewardsAsync(
        int lastCycleForReceiveRewards) override;
    Task<RateCityApiResult> RateCityAsync(CityRatingSlotIndex slot, CityRatingScore score) override;
};

}
