/*
 * Reads the state of in-game events from the server and claims their rewards. Each call sends one
 * request and passes a callback that turns the answer into a transaction. The claims build part of
 * that transaction from the keys that the caller gave, which the callbacks therefore carry with
 * them.
 */
#include "Network/Player/EventApi.h"

#include "Model/Transactions/Commands/EventCommands.h"
#include "Network/Requests/SenderUtils.h"
#include "Network/World/ApiRequests.h"
#include "Protocol/Services/UserService.pb.h"

namespace Nimb::Network {

Task<GetEventInfosApiResult> EventApi::GetEventInfosAsync() {
    return Send(*_sender, Rpcs::GetInGameEventInfos, {},
                [](const UpdateEventInfosCommand::Message& response, UtcTime requestTime) {
                    CommandList commands;
                    commands.Add<UpdateEventAttendanceRecordsCommand>(response);
                    commands.Add<UpdateEventMissionRecordsCommand>(response);
                    commands.Add<UpdateRequestedEventRecordsCommand>(requestTime);
                    return Transaction(TransactionType::GetEventInfo, std::move(commands));
                });
}

Task<ReceiveMissionEventRewardsApiResult> EventApi::ReceiveMissionEventRewardsAsync(
    std::vector<EventGroupKey> groups, std::vector<EventMissionKey> missions) {
    Protocol::ProtoReceiveMissionEventRewardsReq request;
    for (const auto& key : groups) request.add_missioneventgroupkeys(key.ToString());
    for (const auto& key : missions) request.add_missioneventmemberkeys(key.ToString());
    // The callback may run after this function has returned, so it holds copies of both lists.
    // Captured by reference, they would dangle.
    return Send(*_sender, Rpcs::ReceiveMissionEventRewards, std::move(request),
                [groups, missions](const auto& response, UtcTime requestTime) {
                    CommandList commands;
                    AddItemUpdate(commands, response, FireUIChangeSignalFlag::All, requestTime);
                    // The claimed marks come from the requested keys, not from the answer. Two
                    // groups and three missions give five marks, placed after the item update.
                    // Empty lists give none.
                    for (const auto& key : groups) commands.Add<ReceivedEventGroupRewardCommand>(key);
                    for (const auto& key : missions) commands.Add<ReceivedEventMemberRewardCommand>(key);
                    return Transaction(TransactionType::ReceiveMissionEventReward, std::move(commands));
                });
}

Task<ReceiveAttendanceEventRewardsApiResult> EventApi::ReceiveAttendanceEventRewardsAsync(EventKey key, int lastDay) {
    Protocol::ProtoReceiveAttendanceEventRewardsReq request;
    request.set_eventkey(key.ToString());
    // The same day number goes to the server and into the command below, so that both sides count
    // the same days as claimed. With lastDay 3, both get 3.
    request.set_lastdaynumberforreceiverewarditems(lastDay);
    return Send(*_sender, Rpcs::ReceiveAttendanceEventRewards, request,
                [key, lastDay](const auto& response, UtcTime requestTime) {
                    CommandList commands;
                    AddItemUpdate(commands, response, FireUIChangeSignalFlag::All, requestTime);
                    commands.Add<ReceivedEventAttendanceRewardCommand>(key, lastDay);
                    return Transaction(TransactionType::ReceiveAttendanceEventRewards, std::move(commands));
                });
}

}
