/*
 * Sends the request that spends time tickets on a clean robot and turns the answer into a
 * transaction of local model commands. Nothing here changes the model directly: the robot's new
 * times and the ticket update are read from the server's answer and handed to the caller as
 * commands.
 */
#include "Network/World/TimeTicketApi.h"

#include "Model/Transactions/Commands/VillageCommands.h"
#include "Network/Requests/SenderUtils.h"
#include "Network/World/ApiRequests.h"
#include "Protocol/Services/UserService.pb.h"

namespace Nimb::Network {

Task<UseTimeTicketForCleanRobotApiResult> TimeTicketApi::UseTimeTicketForCleanRobotAsync(CleanRobotGuid guid,
                                                                                         FunctionalItemKey ticketKey,
                                                                                         int amount) {
    Protocol::ProtoUseTimeTicketForCleanRobotReq request;
    request.set_cleanrobotid(guid.GetValue());
    request.set_timeticketitemkey(ticketKey.GetValue());
    request.set_amount(amount);
    return Send(*_sender, Rpcs::UseTimeTicketForCleanRobot, request,
                [](const Protocol::ProtoUseTimeTicketForCleanRobotRes& response) {
                    CommandList commands;
                    // The robot id and both times come from the answer rather than from the
                    // arguments, so the model follows what the server decided.
                    commands.Add<UpdateCleanRobotTimeCommand>(CleanRobotGuid(response.cleanrobotid()),
                                                              UtcTime(response.cleanrobotworkstarttimemillisec()),
                                                              UtcTime(response.cleanrobotworkcompletetimemillisec()));
                    // The ticket update is optional in the answer; without it the transaction
                    // carries only the robot's times.
                    if (response.has_timeticketupdateresult()) {
                        AddSpentItem(commands, response.timeticketupdateresult());
                    }
                    return Transaction(TransactionType::UseTimeTicketForCleanRobot, std::move(commands));
                });
}

}
