/*
 * Reads single amounts out of the changes that the server answered, with zero in place of a
 * missing command.
 */
#include "Model/Transactions/TransactionUtils.h"

#include "Model/Transactions/Commands/AccountCommands.h"
#include "Model/Transactions/Commands/CollectingCommands.h"
#include "Model/Transactions/ServerChanges.h"

namespace Nimb::Model {

// The first detail with the event decides and later ones are not added: amounts of 5 and 3 give 5.
GreenEssence TransactionUtils::GetGreenEssenceCollectingAmount(const ServerChanges& changes) {
    for (const auto& command : changes.GetCommands<IncreaseCollectingDetailCommand>()) {
        if (command->Event == PlayEventType::GreenEssenceCollecting) return GreenEssence(std::int64_t{command->Amount});
    }
    return GreenEssence::Zero;
}

// The command holds both totals, so 120 before and 150 after give 30.
VeskMasterExp TransactionUtils::GetDeltaVeskMasterExp(const ServerChanges& changes) {
    const auto update = changes.TryGet<UpdateReceivedVeskMasterExpCommand>();
    return update ? update->AfterVeskMasterExp - update->BeforeVeskMasterExp : VeskMasterExp::Zero;
}

}
