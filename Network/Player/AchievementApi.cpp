/*
 * Asks the server for the progress of a season's achievements and collects their points and
 * rewards. Each method sends a request and passes along a callback that turns the answer into a
 * Transaction, a list of commands for the records. The callbacks run when the answer arrives,
 * which can be after the method has returned, so they hold the keys as copies.
 */
#include "Network/Player/AchievementApi.h"

#include "Model/Transactions/Commands/ProgressCommands.h"
#include "Network/Requests/SenderUtils.h"
#include "Network/World/ApiRequests.h"
#include "Protocol/Services/UserService.pb.h"

namespace Nimb::Network {

namespace {

// Shared by the direct and the indirect call, so both give the same transaction. The request
// itself is empty; the key captured here is what ties the answer to its achievement.
auto UpdateProgressOf(AchievementKey key) {
    return [key](const UpdateAchievementProgressCommand::Message& response) {
        return Transaction::Of<UpdateAchievementProgressCommand>(TransactionType::GetSeasonAchievementInfo, key,
                                                                 response);
    };
}

}

Task<GetSeasonAchievementInfoApiResult> AchievementApi::GetSeasonAchievementInfoAsync(AchievementKey key) {
    return Send(*_sender, Rpcs::GetSeasonAchievementInfo, {}, UpdateProgressOf(key));
}

Task<GetSeasonAchievementInfoIndirectApiResult> AchievementApi::GetSeasonAchievementInfoIndirectAsync(
    AchievementKey key) {
    return TrySendIndirect(*_sender, Rpcs::GetSeasonAchievementInfo, {}, UpdateProgressOf(key));
}

Task<ReceiveSeasonAchievementPointApiResult> AchievementApi::ReceiveSeasonAchievementPointAsync(
    AchievementMemberKey key) {
    Protocol::ProtoReceiveSeasonAchievementPointReq request;
    request.set_achievementmemberkey(key.ToString());
    return Send(*_sender, Rpcs::ReceiveSeasonAchievementPoint, request,
                [key](const Protocol::ProtoReceiveSeasonAchievementPointRes& response, UtcTime requestTime) {
                    CommandList commands;
                    // The count grows by the difference, while the points below are given as the
                    // final sum: with a difference of 10 and a final 50, the count is raised by 10
                    // and the other command gets 50.
                    commands.Add<IncreaseAccumulatedCountCommand>(
                        AccumulatedPropertyKey(EnumName(PlayEventType::OwnedAchievementPointCount)),
                        response.deltaachievementpoint());
                    commands.Add<ReceiveAchievementPointCommand>(key,
                                                                 AchievementPoint(response.finalachievementpoint()),
                                                                 UtcTime(response.lastupdatetimemillisec()));
                    AddItemUpdate(commands, response, FireUIChangeSignalFlag::All, requestTime);
                    return Transaction(TransactionType::ReceiveSeasonAchievementPoint, std::move(commands));
                });
}

Task<ReceiveSeasonAchievementRewardApiResult> AchievementApi::ReceiveSeasonAchievementRewardAsync(
    AchievementPoint reachedPoint) {
    Protocol::ProtoReceiveSeasonAchievementRewardReq request;
    request.set_achievementpointkey(reachedPoint.GetValue());
    return Send(*_sender, Rpcs::ReceiveSeasonAchievementReward, request,
                [reachedPoint](const auto& response, UtcTime requestTime) {
                    CommandList commands;
                    // The point recorded is the one that was sent, as the callback takes it from
                    // the argument and not from the answer.
                    commands.Add<UpdateLastReceivedAchievementPointCommand>(reachedPoint);
                    AddItemUpdate(commands, response, FireUIChangeSignalFlag::All, requestTime);
                    return Transaction(TransactionType::ReceiveSeasonAchievementReward, std::move(commands));
                });
}

}
