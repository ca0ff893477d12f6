/*
 * Claims the two kinds of reward for a collection of Pipos, one for its level and one for
 * completing it. Both send the collection key and share one callback factory, which updates the
 * book and then adds the items.
 */
#include "Network/Player/PipoCollectionApi.h"

#include "Model/Transactions/Commands/PipoCommands.h"
#include "Network/Requests/SenderUtils.h"
#include "Network/World/ApiRequests.h"
#include "Protocol/Services/CommunityService.pb.h"
#include "Protocol/Services/UserService.pb.h"

namespace Nimb::Network {

namespace {

auto CreateCollectionReward(TransactionType type, FireUIChangeSignalFlag shownAtOnce) {
    // The transaction type and the signal flag are fixed when the request is made. The response
    // type stays open, since the two rewards answer with different messages.
    return [type, shownAtOnce](const auto& response, UtcTime requestTime) {
        CommandList commands;
        // The book is optional in the answer. Without it the known book stays, while the items are
        // still added.
        if (response.has_finalpipocollectionbook()) {
            commands.Add<UpdatePipoCollectionBookCommand>(PipoCollectionRecord(response.finalpipocollectionbook()));
        }
        AddItemUpdate(commands, response, shownAtOnce, requestTime);
        return Transaction(type, std::move(commands));
    };
}

}

Task<ReceivePipoCollectionBookLevelRewardApiResult> PipoCollectionApi::ReceivePipoCollectionBookLevelRewardAsync(
    PipoCollectionKey key, bool applyToUI) {
    Protocol::ProtoReceivePipoCollectionBookLevelRewardReq request;
    request.set_collectionkey(key.ToString());
    // The choice reaches just the item update: true gives All, false gives None. The book command
    // is added either way.
    const auto shownAtOnce = applyToUI ? FireUIChangeSignalFlag::All : FireUIChangeSignalFlag::None;
    return Send(*_sender, Rpcs::ReceivePipoCollectionBookLevelReward, request,
                CreateCollectionReward(TransactionType::ReceivePipoCollectionBookLevelReward, shownAtOnce));
}

Task<ReceivePipoCollectionBookCompleteRewardApiResult> PipoCollectionApi::ReceivePipoCollectionBookCompleteRewardAsync(
    PipoCollectionKey key) {
    Protocol::ProtoReceivePipoCollectionBookCompleteRewardReq request;
    request.set_collectionkey(key.ToString());
    return Send(
        *_sender, Rpcs::ReceivePipoCollectionBookCompleteReward, request,
        CreateCollectionReward(TransactionType::ReceivePipoCollectionBookCompleteReward, FireUIChangeSignalFlag::None));
}

}
