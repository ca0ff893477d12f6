/*
 * Narrows the counted block inventory to mannequins and reports changes of the player's stock.
 */
#include "Features/BuildMode/PipoPlacement/Saving/PipoPlacementActivityInventory.h"

#include "Data/Tables/Blocks/BlockDetailTable.h"
#include "Model/Records/Items/Inventories.h"
#include "Model/Transactions/Commands/InventoryCommands.h"
#include "Model/Transactions/TransactionNotifier.h"

namespace Nimb::Game {

PipoPlacementActivityInventory::PipoPlacementActivityInventory(BuildModeModel& model,
                                                               const BuildModeFlagCollection& flags,
                                                               const BlockRichTable& blocks,
                                                               const MannequinBlockInventory& inventory,
                                                               TransactionNotifier& notifier)
    : CountedBlockInventory(model, flags, blocks, inventory) {
    // The stock can also change by a transaction, without any edit of the structure. The
    // subscription is kept because its callback holds this object.
    _subscriptions += notifier.Subscribe<UpdateMannequinBlockInventoryCommand>([this] { OnChangeInventory(); });
}

// PipoPlacementRepo and PipoMannequinRecordSetProxy go by the same flag, so a change here has to
// be made there too.
bool PipoPlacementActivityInventory::IsCounted(const Data::BlockDetailInfo& block) const { return block.IsMannequin; }

}
