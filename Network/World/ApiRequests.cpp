/*
 * Turns one spent item into three commands. The inventory takes over the final amount that the
 * server states, while the two collecting commands get the amount consumed: 10 items less 3 pass
 * on 7 once and 3 twice.
 */
#include "Network/World/ApiRequests.h"

#include "Model/Transactions/Commands/CollectingCommands.h"
#include "Model/Transactions/Commands/EventCommands.h"
#include "Model/Transactions/Commands/InventoryCommands.h"
#include "Protocol/Services/UserService.pb.h"

namespace Nimb::Network {

void AddSpentItem(CommandList& commands, const Protocol::ProtoItemInventoryUpdateInfo& update) {
    const FunctionalItemKey key(update.itemkey());
    commands.Add<UpdateFunctionalItemAmountCommand>(key, update.finalamount());
    commands.Add<IncreaseCollectingSpendFunctionalItemCommand>(key, update.consumeamount());
    commands.Add<IncreaseEventCollectingSpendFunctionalItemCommand>(key, update.consumeamount());
}

}
