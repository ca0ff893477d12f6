/*
 * Pays the fare for a drone taxi ride on the server and turns the answer into a transaction that
 * updates the player's crystals.
 */
#include "Network/Player/DroneTaxiApi.h"

#include "Model/Transactions/UpdateResourceCommandUtils.h"
#include "Network/Requests/SenderUtils.h"
#include "Protocol/Services/CommunityService.pb.h"

namespace Nimb::Network {

Task<PayDroneTaxiApiResult> DroneTaxiApi::PayDroneTaxiAsync() {
    return Send(*_sender, Rpcs::PayForCityTourTaxiFare, {},
                [](const Protocol::ProtoPayForCityTourTaxiFareRes& response) {
                    CommandList commands;
                    // The crystal update is optional in the answer. Without it the transaction is
                    // still built, with an empty command list.
                    if (response.has_crystalupdateres()) {
                        UpdateResourceCommandUtils::AppendCommands(commands, CurrencyType::Crystal,
                                                                   response.crystalupdateres(), true);
                    }
                    return Transaction(TransactionType::PayDroneTaxi, std::move(commands));
                });
}

}
