/*
 * Sends three kinds of rating request and turns each reply into a transaction of model commands.
 * What the model needs again, such as the slot, the score or the cycle, is captured by the
 * callback, so the model is updated with the values that were asked for. Fetching the list goes
 * through TrySend with an error type of its own, while voting and receiving rewards go through
 * Send.
 */
#include "Network/Player/CityRatingApi.h"

#include "Model/Transactions/Commands/CityCommands.h"
#include "Model/Transactions/Commands/CollectingCommands.h"
#include "Model/Transactions/Commands/EventCommands.h"
#include "Model/Transactions/Commands/ProgressCommands.h"
#include "Network/Requests/SenderUtils.h"
#include "Network/World/ApiRequests.h"
#include "Protocol/Services/CommunityService.pb.h"

namespace Nimb::Network {

namespace {

// Divides slot indices into rounds: 0 to 2 are one round, 3 to 5 the next.
constexpr int CitiesOfRound = 3;

}

Task<GetCityRatingInfos2ApiResult> CityRatingApi::GetCityRatingInfos2Async(bool needReset) {
    Protocol::ProtoGetCityRatingInfos2Req request;
    request.set_needreset(needReset);
    using Message = UpdateCityRatingRecommendListCommand::Message;
    return TrySend<GetCityRatingInfos2Error>(*_sender, Rpcs::GetCityRatingInfos2, request, [](const Message& response) {
        return Transaction::Of<UpdateCityRatingRecommendListCommand>(TransactionType::GetCityRatingInfos, response);
    });
}

Task<ReceiveCityRatingCycleRewardsApiResult> CityRatingApi::ReceiveCityRatingCycleRewardsAsync(
    int lastCycleForReceiveRewards) {
    Protocol::ProtoReceiveCityRatingCycleRewardsReq request;
    request.set_lastcycleforreceiverewards(lastCycleForReceiveRewards);
    return Send(*_sender, Rpcs::ReceiveCityRatingCycleRewards, request,
                [lastCycleForReceiveRewards](const auto& response, UtcTime requestTime) {
                    CommandList commands;
                    // The reply is not asked for the cycle: progress moves to the value that the
                    // caller passed in.
                    commands.Add<UpdateCityRatingProgressCommand>(lastCycleForReceiveRewards);
                    AddItemUpdate(commands, response, FireUIChangeSignalFlag::All, requestTime);
                    return Transaction(TransactionType::RateCity, std::move(commands));
                });
}

Task<RateCityApiResult> CityRatingApi::RateCityAsync(CityRatingSlotIndex slot, CityRatingScore score) {
    Protocol::ProtoRateCityReq request;
    request.set_cityindex(slot.GetValue());
    request.set_score(score.GetValue());
    return Send(*_sender, Rpcs::RateCity, request, [slot, score] {
        CommandList commands;
        commands.Add<AddCityRatingVoteCommand>(slot, score);
        // True for the last slot of a round only: 2 % 3 and 5 % 3 give 2, while slots 0, 1, 3 and
        // 4 give 0 or 1. The vote above is recorded for every slot, but the counters below go up
        // once per round.
        if (slot.GetValue() % CitiesOfRound == CitiesOfRound - 1) {
            commands.Add<IncreaseAccumulatedCountCommand>(PlayEventType::CityRatingCompleteCount);
            commands.Add<IncreaseCollectingDetailCommand>(PlayEventType::CityRatingVoteCount);
            commands.Add<IncreaseEventCollectingCountCommand>(PlayEventType::Event_CityRatingCompleteCount);
        }
        return Transaction(TransactionType::RateCity, std::move(commands));
    });
}

}
