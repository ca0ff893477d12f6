#pragma once

#include "Base/Records/CompositeKeys.h"
#include "Base/Types/Amounts.h"
#include "Base/Types/CityKeys.h"
#include "Base/Types/PlayerKeys.h"
#include "Engine/Injection/TypeKey.h"
#include "Network/Player/Fwd.h"
#include "Network/Requests/Api.h"
#include "Network/Requests/ResultTypes.h"

namespace Nimb::Network {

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
    virtual Task<RateCityApiResult> RateCityAsync(CityRatingSlotIndex slot, CityRatingScore score) = 0;
};

class CityRatingApi : public Api, public ICityRatingApi {
public:
    using Interfaces = Types<ICityRatingApi>;
    using Api::Api;

    Task<GetCityRatingInfos2ApiResult> GetCityRatingInfos2Async(bool needReset) override;
    Task<ReceiveCityRatingCycleRewardsApiResult> ReceiveCityRatingCycleRewardsAsync(
        int lastCycleForReceiveRewards) override;
    Task<RateCityApiResult> RateCityAsync(CityRatingSlotIndex slot, CityRatingScore score) override;
};

// The pictures that a player shows others.
struct IRepresentativeImageApi {
    virtual ~IRepresentativeImageApi() = default;
    virtual Task<std::shared_ptr<const Protocol::ProtoGetRepresentativeImageUrlRes>> GetRepresentativeImageUrlAsync(
        Mid mid, std::vector<RepresentativeImageSlotType> slots) = 0;
    virtual Task<std::shared_ptr<const Protocol::ProtoChangeRepresentativeImageRes>> ChangeRepresentativeImageAsync(
        RepresentativeImageSlotType slot, std::string imageBytes) = 0;
};

class RepresentativeImageApi : public Api, public IRepresentativeImageApi {
public:
    using Interfaces = Types<IRepresentativeImageApi>;
    using Api::Api;

    Task<std::shared_ptr<const Protocol::ProtoGetRepresentativeImageUrlRes>> GetRepresentativeImageUrlAsync(
        Mid mid, std::vector<RepresentativeImageSlotType> slots) override;
    Task<std::shared_ptr<const Protocol::ProtoChangeRepresentativeImageRes>> ChangeRepresentativeImageAsync(
        RepresentativeImageSlotType slot, std::string imageBytes) override;
};

}
