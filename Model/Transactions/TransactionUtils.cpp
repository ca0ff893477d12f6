#include "Model/Transactions/TransactionUtils.h"

#include "Model/Transactions/Commands/AccountCommands.h"
#include "Model/Transactions/Commands/CollectingCommands.h"
#include "Model/Transactions/Transaction.h"

namespace Nimb::Model {

GreenEssence TransactionUtils::GetGreenEssenceCollectingAmount(const Transaction& transaction) {
    for (const auto& command : transaction.GetCommands<IncreaseCollectingDetailCommand>()) {
        if (command->Event == PlayEventType::GreenEssenceCollecting) return GreenEssence(std::int64_t{command->Amount});
    }
    return GreenEssence::Zero;
}

VeskMasterExp TransactionUtils::GetDeltaVeskMasterExp(const Transaction& transaction) {
    const auto update = transaction.TryGet<UpdateReceivedVeskMasterExpCommand>();
    return update ? update->AfterVeskMasterExp - update->BeforeVeskMasterExp : VeskMasterExp::Zero;
}

}
