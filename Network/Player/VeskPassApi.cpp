/*
 * Sends the requests about the Vesk pass and turns each successful answer into a transaction of
 * commands. Every call goes through TrySend with an error type of its own, so the refusals it
 * lists reach the caller as values. Apart from the query for the pass itself, the requests name
 * the pass by its key, and their callbacks put the pass's own command before the item updates.
 * Experience and reward levels are taken from the answer as final values and are not worked out
 * here.
 */
#include "Network/Player/VeskPassApi.h"

#include "Model/Transactions/Commands/StoreCommands.h"
#include "Network/Requests/SenderUtils.h"
#include "Network/World/ApiRequests.h"
#include "Protocol/Services/UserService.pb.h"

namespace Nimb::Network {

namespace {

// Works for any request type that has the uiveskpasskey field; another type fails to compile.
// Callers add their remaining fields to the returned request.
template <class TRequest>
TRequest RequestForPass(VeskPassKey key) {
    TRequest request;
    request.set_uiveskpasskey(key.GetValue());
    return request;
}

}

Task<GetVeskPassInfoApiResult> VeskPassApi::GetVeskPassInfoAsync(bool ignoreNotVeskPassSeason) {
    Protocol::ProtoGetVeskPassInfoReq request;
    // Passed on to the server as it is. Nothing in this method depends on it.
    request.set_ignorenotveskpassseason(ignoreNotVeskPassSeason);
    return TrySend<GetVeskPassInfoError>(*_sender, Rpcs::GetVeskPassInfo, request,
                                         [](const Protocol::ProtoGetVeskPassInfoRes& response) {
                                             // The whole record is built anew from the answer.
                                             return Transaction::Of<UpdateVeskPassInfoCommand>(
                                                 TransactionType::GetVeskPassInfo, VeskPassRecord(response));
                                         });
}

Task<UnlockVeskPassLevelByCrystalApiResult> VeskPassApi::UnlockVeskPassLevelByCrystalAsync(VeskPassKey key,
                                                                                           Level targetLevel) {
    auto request = RequestForPass<Protocol::ProtoUnlockVeskPassLevelByCrystalReq>(key);
    // This is the level to reach, not the number of levels to buy: going from 4 to 7 sends 7.
    request.set_toveskpasslevel(targetLevel.GetValue());
    return TrySend<UnlockVeskPassLevelByCrystalError>(
        *_sender, Rpcs::UnlockVeskPassRewardLevelByCrystal, request,
        [](const Protocol::ProtoUnlockVeskPassLevelByCrystalRes& response, UtcTime requestTime) {
            CommandList commands;
            // The answer holds the total after the purchase, so it must be set and not added to
            // the old experience.
            commands.Add<UpdateVeskPassExpCommand>(VeskPassExp(response.finalveskpassexp()));
            // The field is called itemupateresult in this answer, and it is handed to the parser
            // directly where the other methods use AddItemUpdate.
            ItemUpdateResultUtils::ParseAndAppendCommands(response.itemupateresult(), commands,
                                                          FireUIChangeSignalFlag::All, requestTime);
            return Transaction(TransactionType::UnlockVeskPassLevelByCrystal, std::move(commands));
        });
}

Task<BuyVeskPassByCashApiResult> VeskPassApi::BuyVeskPassByCashAsync(
    VeskPassKey key, const Protocol::ProtoCashShopPaymentInfo& paymentInfo) {
    auto request = RequestForPass<Protocol::ProtoBuyVeskPassByCashReq>(key);
    *request.mutable_paymentinfo() = paymentInfo;
    return TrySend<BuyVeskPassByCashError>(
        *_sender, Rpcs::BuyVeskPassByCash, std::move(request), [](const auto& response, UtcTime requestTime) {
            CommandList commands;
            // The command takes nothing from the answer: a successful purchase is itself the sign
            // that the paid pass is active.
            commands.Add<ActivatedPaidVeskPassCommand>();
            // Items that come with the purchase follow in the same transaction, so both reach the
            // caller together.
            AddItemUpdate(commands, response, FireUIChangeSignalFlag::All, requestTime);
            return Transaction(TransactionType::BuyVeskPassByCash, std::move(commands));
        });
}

// Takes no level: the request names just the pass, and the answer tells how far the rewards have
// been received.
Task<ReceiveVeskPassRewardApiResult> VeskPassApi::ReceiveVeskPassRewardAsync(VeskPassKey key) {
    return TrySend<ReceiveVeskPassRewardError>(
        *_sender, Rpcs::ReceiveVeskPassReward, RequestForPass<Protocol::ProtoReceiveVeskPassRewardReq>(key),
        [](const Protocol::ProtoReceiveVeskPassRewardRes& response, UtcTime requestTime) {
            CommandList commands;
            // The free level comes first and the special one second. Both are of type Level, so
            // the compiler would not notice a swap.
            commands.Add<UpdateReceivedRewardLevelCommand>(Level(response.finalfreerewardedlevel()),
                                                           Level(response.finalspecialrewardlevel()));
            AddItemUpdate(commands, response, FireUIChangeSignalFlag::All, requestTime);
            return Transaction(TransactionType::ReceiveVeskPassReward, std::move(commands));
        });
}

// Claims what experience beyond the highest level has earned. The request names no amount.
Task<ReceiveOverMaxLevelRewardApiResult> VeskPassApi::ReceiveOverMaxLevelRewardAsync(VeskPassKey key) {
    return TrySend<ReceiveOverMaxLevelRewardError>(
        *_sender, Rpcs::ReceiveOverMaxLevelReward, RequestForPass<Protocol::ProtoReceiveOverMaxLevelRewardReq>(key),
        [](const Protocol::ProtoReceiveOverMaxLevelRewardRes& response, UtcTime requestTime) {
            CommandList commands;
            // The experience left after the claim, as the server counts it, replaces the old
            // value.
            commands.Add<UpdateVeskPassExpCommand>(VeskPassExp(response.finalveskpassexp()));
            AddItemUpdate(commands, response, FireUIChangeSignalFlag::All, requestTime);
            return Transaction(TransactionType::ReceiveOverMaxLevelReward, std::move(commands));
        });
}

}
