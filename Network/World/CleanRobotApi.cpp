/*
 * Sends the two clean robot requests, finish now and buy, and turns each answer into a transaction
 * of commands for the model. Both methods take one path: the robot's guid goes into a request,
 * Send gets it with the rpc, and the lambda builds a CommandList from the answer. A part that the
 * answer lacks adds no command, so the transaction can be empty.
 */
#include "Network/World/CleanRobotApi.h"

#include "Model/Transactions/Commands/VillageCommands.h"
#include "Model/Transactions/UpdateResourceCommandUtils.h"
#include "Network/Requests/SenderUtils.h"
#include "Network/World/ApiRequests.h"
#include "Protocol/Services/UserService.pb.h"

namespace Nimb::Network {

Task<CompleteImmediatelyCleanRobotApiResult> CleanRobotApi::CompleteImmediatelyCleanRobotAsync(CleanRobotGuid guid) {
    Protocol::ProtoCompleteImmediatelyCleanRobotReq request;
    request.set_robotid(guid.GetValue());
    return Send(*_sender, Rpcs::CompleteImmediatelyCleanRobot, request,
                [](const Protocol::ProtoCompleteImmediatelyCleanRobotRes& response) {
                    // Protobuf returns a default instance for an unset message, so the reference
                    // can be taken before the check below. Its values are used only once
                    // has_cleanrobot has held.
                    const auto& robot = response.cleanrobot();
                    CommandList commands;
                    if (response.has_cleanrobot()) {
                        commands.Add<UpdateCleanRobotTimeCommand>(CleanRobotGuid(robot.robotid()),
                                                                  UtcTime(robot.starttimemillisec()),
                                                                  UtcTime(robot.completetimemillisec()));
                    }
                    if (response.has_crystalupdateres()) {
                        UpdateResourceCommandUtils::AppendCommands(commands, CurrencyType::Crystal,
                                                                   response.crystalupdateres(), true);
                    }
                    return Transaction(TransactionType::CompleteImmediatelyCleanRobot, std::move(commands));
                });
}

Task<BuyCleanRobotApiResult> CleanRobotApi::BuyCleanRobotAsync(CleanRobotGuid guid) {
    Protocol::ProtoBuyCleanRobotReq request;
    request.set_cleanrobotid(guid.GetValue());
    return Send(*_sender, Rpcs::BuyCleanRobot, request, [](const Protocol::ProtoBuyCleanRobotRes& response) {
        CommandList commands;
        if (response.has_cleanrobot()) {
            // Takes nothing but the id from the answer's robot.
            commands.Add<AddCleanRobotCommand>(CleanRobotGuid(response.cleanrobot().robotid()));
        }
        // Checked on its own, so spent kits are booked even when the answer has no robot.
        if (response.has_cleanrobotkitupdateresult()) AddSpentItem(commands, response.cleanrobotkitupdateresult());
        return Transaction(TransactionType::AddCleanRobot, std::move(commands));
    });
}

}
