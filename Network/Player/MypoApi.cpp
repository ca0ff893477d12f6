/*
 * Saves a new look for the Pipo that stands for the player and brings the model in line with the
 * answer.
 */
#include "Network/Player/MypoApi.h"

#include "Model/Records/Wire/Users.h"
#include "Model/Transactions/Commands/PipoCommands.h"
#include "Network/Requests/SenderUtils.h"
#include "Protocol/Services/UserService.pb.h"

namespace Nimb::Network {

Task<UpdateMypoAppearanceApiResult> MypoApi::UpdateMypoAppearanceAsync(PipoCostumeAppearance appearance) {
    Protocol::ProtoUpdateMypoAppearanceReq request;
    *request.mutable_mypoappearance() = Marshal(appearance);
    return Send(*_sender, Rpcs::UpdateMypoAppearance, std::move(request),
                [](const Protocol::ProtoUpdateMypoAppearanceRes& response) {
                    CommandList commands;
                    const auto& costumes = response.itemupdateresult().costumeitemupdateresults();
                    // With no costume results the command is left out, so the costume items stay
                    // as they are.
                    if (!costumes.empty()) commands.Add<ReplaceCostumeItemCommand>(costumes);
                    // The model takes the final look from the answer, not the requested one, so it
                    // follows the server where the two differ. Without that field the known look
                    // stays.
                    if (response.has_finalmypoappearance()) {
                        commands.Add<UpdateMypoAppearanceCommand>(Unmarshal(response.finalmypoappearance()));
                    }
                    return Transaction(TransactionType::UpdateMypoAppearance, std::move(commands));
                });
}

}
