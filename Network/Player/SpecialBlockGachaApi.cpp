/*
 * Draws special blocks from machines, in normal play and in the tutorial. Both methods send a
 * request and give Send a function that turns the answer into a Transaction of commands. They
 * share the counting of draws and the quiet item update, and differ in what they do with the list
 * of drawn blocks.
 */
#include "Network/Player/SpecialBlockGachaApi.h"

#include "Model/Transactions/Commands/CollectingCommands.h"
#include "Model/Transactions/Commands/EventCommands.h"
#include "Model/Transactions/Commands/GachaCommands.h"
#include "Model/Transactions/Commands/InventoryCommands.h"
#include "Model/Transactions/Commands/ProgressCommands.h"
#include "Network/Requests/SenderUtils.h"
#include "Network/World/ApiRequests.h"
#include "Protocol/Services/UserService.pb.h"

namespace Nimb::Network {

namespace {

// Raises three separate counts for one draw. No number is passed, so the length of the block list
// plays no part.
void CountDrawnBlocks(CommandList& commands) {
    commands.Add<IncreaseCollectingDetailCommand>(PlayEventType::BlockGachaCount);
    commands.Add<IncreaseAccumulatedCountCommand>(PlayEventType::SpecialBlockGachaCount);
    commands.Add<IncreaseEventCollectingCountCommand>(PlayEventType::Event_SpecialBlockGachaCount);
}

// The blocks appear one after the other, and the gains with them.
void AddHiddenUpdate(CommandList& commands, const Protocol::ProtoItemUpdateResult& update, UtcTime requestTime) {
    // Another flag than None could show the gains before their blocks.
    ItemUpdateResultUtils::ParseAndAppendCommands(update, commands, FireUIChangeSignalFlag::None, requestTime);
}

}

Task<GachaPickUpSpecialBlockApiResult> SpecialBlockGachaApi::GachaPickUpSpecialBlockAsync(
    Protocol::ProtoGachaPayKind payKind, SpecialBlockMachineKey machineKey, std::optional<std::string> adContextId) {
    Protocol::ProtoGachaPickUpSpecialBlockReq request;
    request.set_paykind(payKind);
    request.set_blockmachinekey(machineKey.ToString());
    // Without a context the field stays unset; it is not sent as an empty text.
    if (adContextId) request.set_adcontextid(*adContextId);
    return Send(*_sender, Rpcs::GachaPickUpSpecialBlock, std::move(request),
                [machineKey](const Protocol::ProtoGachaPickUpSpecialBlockRes& response, UtcTime requestTime) {
                    CommandList commands;
                    // The answer may come without machine info, and then no command touches the
                    // daily limit.
                    if (response.has_gachamachineinfo()) {
                        commands.Add<UpdateSpecialBlockGachaDailyLimitCommand>(response.gachamachineinfo());
                    }
                    AddHiddenUpdate(commands, response.updateresult(), requestTime);
                    // Counts one draw for this machine. The key is captured by value because the
                    // function runs once the answer is there, when the method has already
                    // returned.
                    commands.Add<IncreaseEventCollectingGachaBlockMachineKeyCommand>(machineKey, 1);
                    CountDrawnBlocks(commands);
                    IncreaseEventCollectingCollectSpecialBlockCommand::Appends(commands, response.blocklist());
                    return Transaction(TransactionType::GachaPickUpSpecialBlock, std::move(commands));
                });
}

Task<GachaTutorialPickUpSpecialBlockApiResult> SpecialBlockGachaApi::GachaTutorialPickUpSpecialBlockAsync() {
    return Send(*_sender, Rpcs::GachaTutorialPickUpSpecialBlock, {},
                [](const Protocol::ProtoGachaTutorialPickUpSpecialBlockRes& response, UtcTime requestTime) {
                    CommandList commands;
                    // The drawn blocks go into the inventory from the list here, while the normal
                    // draw uses its list for event counts.
                    commands.Add<UpdateSpecialBlockInventoryCommand>(response.blocklist());
                    // The flag travels in the same transaction as the blocks.
                    commands.Add<UpdateSpecialBlockTutorialGachaFlagCommand>(true);
                    CountDrawnBlocks(commands);
                    AddHiddenUpdate(commands, response.updateresult(), requestTime);
                    return Transaction(TransactionType::GachaTutorialPickUpSpecialBlock, std::move(commands));
                });
}

}
