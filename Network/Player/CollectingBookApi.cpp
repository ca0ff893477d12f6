/*
 * Claims the reward for a block group and, on the reply, marks the group as rewarded and applies
 * the item changes in one transaction.
 */
#include "Network/Player/CollectingBookApi.h"

#include "Model/Transactions/Commands/ProgressCommands.h"
#include "Network/Requests/SenderUtils.h"
#include "Network/World/ApiRequests.h"
#include "Protocol/Services/UserService.pb.h"

namespace Nimb::Network {

Task<GetBlockCollectingBookRewardApiResult> CollectingBookApi::GetBlockCollectingBookRewardAsync(BlockGroupKey key) {
    Protocol::ProtoGetBlockCollectingBookRewardReq request;
    request.set_groupkey(key.GetValue());
    return Send(*_sender, Rpcs::GetBlockCollectingBookReward, request,
                [key](const auto& response, UtcTime requestTime) {
                    CommandList commands;
                    // Uses the captured key, so the group marked is the one that was sent. It
                    // shares a transaction with the items, which keeps mark and reward together.
                    commands.Add<ReceiveCollectingBookRewardInfoCommand>(key);
                    AddItemUpdate(commands, response, FireUIChangeSignalFlag::None, requestTime);
                    return Transaction(TransactionType::GetBlockUnlockReward, std::move(commands));
                });
}

}
