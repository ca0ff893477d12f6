/*
 * Fetches the daily missions and claims their rewards, either for a single mission or for the
 * whole day. Fetching replaces what the model knows with the reply, while the claims mark as
 * received what the caller asked for. Both claims go through TrySend with the same error type,
 * since they can fail over the pass. The single claim pays in pass experience, the claim for the
 * whole day in item updates.
 */
#include "Network/Player/DailyMissionApi.h"

#include "Model/Transactions/Commands/ProgressCommands.h"
#include "Model/Transactions/Commands/StoreCommands.h"
#include "Network/Requests/SenderUtils.h"
#include "Network/World/ApiRequests.h"
#include "Protocol/Services/UserService.pb.h"

namespace Nimb::Network {

Task<GetDailyMissionInfoApiResult> DailyMissionApi::GetDailyMissionInfoAsync() {
    return Send(*_sender, Rpcs::GetDailyMission3Info, {}, [](const Protocol::ProtoGetDailyMission3InfoRes& response) {
        const auto& progress = response.progresslist();
        CommandList commands;
        // Builds one record from each entry of the reply's list; the creation time goes along with
        // them in the same command.
        commands.Add<UpdateDailyMissionInfosCommand>(std::vector<DailyMissionRecord>(progress.begin(), progress.end()),
                                                     UtcTime(response.createunixtimemillisec()));
        // After the missions of the new day, which clear it.
        commands.Add<ReceivedDailyMissionAllCompleteRewardCommand>(response.receivedfreeallcompleterewardyn(),
                                                                   response.receivedpaidallcompleterewardyn());
        return Transaction(TransactionType::GetDailyMissionInfo, std::move(commands));
    });
}

Task<ReceiveDailyMissionSingleCompleteRewardApiResult> DailyMissionApi::ReceiveDailyMissionSingleCompleteRewardAsync(
    DailyMissionKey key) {
    Protocol::ProtoReceiveDailyMission3SingleComplateReward3Req request;
    request.set_dailymissionkey(key.GetValue());
    return TrySend<ReceiveDailyMissionSingleCompleteRewardError>(
        *_sender, Rpcs::ReceiveDailyMission3SingleCompleteReward, request,
        [key](const Protocol::ReceiveDailyMissionSingleComplateReward3Res& response) {
            CommandList commands;
            // The counter grows by the difference, while the pass below is set to the total. If a
            // mission gives 20 to a pass at 100, the reply's 20 goes here and its 120 there;
            // swapping them would spoil both values.
            commands.Add<IncreaseAccumulatedCountCommand>(
                AccumulatedPropertyKey(EnumName(PlayEventType::OwnedVeskPassExpCount)), response.deltaveskpassexp());
            commands.Add<UpdateVeskPassExpCommand>(VeskPassExp(response.finalveskpassexp()));
            commands.Add<ReceivedDailyMissionSingleRewardCommand>(key);
            return Transaction(TransactionType::ReceiveDailyMissionSingleCompleteReward, std::move(commands));
        });
}

Task<ReceiveDailyMissionAllCompleteRewardApiResult> DailyMissionApi::ReceiveDailyMissionAllCompleteRewardAsync(
    VeskPassKey key, bool wantToReceiveFreeReward, bool wantToReceivePaidReward,
    std::optional<std::string> adContextId) {
    Protocol::ProtoReceiveDailyMission3AllCompleteRewardReq request;
    request.set_uiveskpasskey(key.GetValue());
    request.set_wanttoreceivefreereward(wantToReceiveFreeReward);
    request.set_wanttoreceivepaidreward(wantToReceivePaidReward);
    // Without a context the field stays unset, which differs from sending an empty text.
    if (adContextId) request.set_adcontextid(*adContextId);
    return TrySend<ReceiveDailyMissionAllCompleteRewardError>(
        *_sender, Rpcs::ReceiveDailyMission3AllCompleteReward, std::move(request),
        [=](const auto& response, UtcTime requestTime) {
            CommandList commands;
            // The flags are those of the request. For a claim of the free reward alone the command
            // gets true and false, whereas GetDailyMissionInfoAsync fills the same command from
            // the reply.
            commands.Add<ReceivedDailyMissionAllCompleteRewardCommand>(wantToReceiveFreeReward,
                                                                       wantToReceivePaidReward);
            AddItemUpdate(commands, response, FireUIChangeSignalFlag::All, requestTime);
            return Transaction(TransactionType::ReceiveDailyMissionAllCompleteReward, std::move(commands));
        });
}

}
