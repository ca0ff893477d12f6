/*
 * Draws Pipos, records those the player has met and claims the reward for collecting one for the
 * first time. Both kinds of draw share one callback factory, so they change the model in the same
 * way. The other two calls build their commands from the captured key, and the reward adds the
 * items from the answer.
 */
#include "Network/Player/PipoApi.h"

#include "Model/Transactions/Commands/CollectingCommands.h"
#include "Model/Transactions/Commands/EventCommands.h"
#include "Model/Transactions/Commands/PipoCommands.h"
#include "Network/Requests/SenderUtils.h"
#include "Network/World/ApiRequests.h"
#include "Protocol/Services/CommunityService.pb.h"
#include "Protocol/Services/UserService.pb.h"

namespace Nimb::Network {

namespace {

// Draws for the tutorial change the same.
auto CreateDrawnPipos(int count) {
    // The lambda is generic because the two draws have different response types; it needs just
    // updateresult() from them. The count is copied in, as the callback can outlive this call.
    return [count](const auto& response, UtcTime requestTime) {
        CommandList commands;
        // Both counters grow by the number asked for, not by what the answer holds. A draw of 10
        // passes 10 to each.
        commands.Add<IncreaseCollectingDetailCommand>(PlayEventType::PipoGachaCount, count);
        commands.Add<IncreaseEventCollectingCountCommand>(PlayEventType::Event_PipoGachaCount, count);
        ItemUpdateResultUtils::ParseAndAppendCommands(response.updateresult(), commands, FireUIChangeSignalFlag::All,
                                                      requestTime);
        return Transaction(TransactionType::GachaPerkPipo, std::move(commands));
    };
}

}

Task<GachaPerkPipoApiResult> PipoApi::GachaPerkPipoAsync(int count, Protocol::ProtoGachaPayKind payKind,
                                                         PipoGachaGateKey gateKey) {
    Protocol::ProtoGachaPerkPipo2Req request;
    request.set_gachacount(count);
    request.set_paykind(payKind);
    request.set_gatekey(gateKey.ToString());
    // The request and the callback must get the same count, or the counters would drift from the
    // draws made on the server.
    return Send(*_sender, Rpcs::GachaPerkPipo2, request, CreateDrawnPipos(count));
}

Task<GachaTutorialPerkPipoApiResult> PipoApi::GachaTutorialPerkPipoAsync(int count, PipoGachaTutorialKey tutorialKey) {
    Protocol::ProtoGachaTutorialPerkPipo2Req request;
    request.set_gachacount(count);
    request.set_pipogachatutorialkey(tutorialKey.ToString());
    // The shared callback labels this GachaPerkPipo as well, so the transaction type does not tell
    // a tutorial draw from a plain one.
    return Send(*_sender, Rpcs::GachaTutorialPerkPipo2, request, CreateDrawnPipos(count));
}

Task<AddHaveMetPerkPipoApiResult> PipoApi::AddHaveMetPerkPipoAsync(PerkKey key) {
    Protocol::ProtoAddHaveMetPerkPipoReq request;
    // A PerkKey goes out as its value, whereas the gate and tutorial keys above go out as text.
    request.set_perkpipokey(key.GetValue());
    // The answer is empty, so the callback takes no arguments and the command rests on the
    // captured key.
    return Send(*_sender, Rpcs::AddHaveMetPerkPipo, request,
                [key] { return Transaction::Of<AddEncounteredPipoCommand>(TransactionType::AddHaveMetPipo, key); });
}

Task<ReceivePipoFirstCollectRewardApiResult> PipoApi::ReceivePipoFirstCollectRewardAsync(PerkKey key) {
    Protocol::ProtoReceivePipoFirstCollectRewardReq request;
    request.set_perkpipokey(key.GetValue());
    return Send(*_sender, Rpcs::ReceivePipoFirstCollectReward, request,
                [key](const auto& response, UtcTime requestTime) {
                    CommandList commands;
                    commands.Add<ReceivePipoFirstCollectRewardCommand>(key);
                    AddItemUpdate(commands, response, FireUIChangeSignalFlag::All, requestTime);
                    return Transaction(TransactionType::ReceivePipoFirstCollectReward, std::move(commands));
                });
}

}
