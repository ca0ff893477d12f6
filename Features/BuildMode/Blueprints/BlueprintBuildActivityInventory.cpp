/*
 * Narrows the counted inventory down to special blocks, so ordinary blocks are left uncounted.
 */
#include "Features/BuildMode/Blueprints/BlueprintBuildActivityInventory.h"

#include "Data/Tables/Blocks/BlockDetailTable.h"
#include "Model/Records/Items/Inventories.h"

namespace Nimb::Game {

BlueprintBuildActivityInventory::BlueprintBuildActivityInventory(BuildModeModel& model,
                                                                 const BuildModeFlagCollection& flags,
                                                                 const BlockRichTable& blocks,
                                                                 const SpecialBlockInventory& inventory)
    : CountedBlockInventory(model, flags, blocks, inventory) {}

// Goes with the two overrides in the header, infinite in general but not for special blocks;
// change the three together or their answers contradict each other.
bool BlueprintBuildActivityInventory::IsCounted(const Data::BlockDetailInfo& block) const {
    return block.IsSpecialBlock();
}

}
