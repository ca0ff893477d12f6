/*
 * Works out what a building yields and which special blocks its blueprint still lacks.
 */
#include "Features/BuildingCatalog/Detail/BuildingGains.h"

#include "Base/Records/StructureModel.h"
#include "Data/Tables/Blocks/BlockDetailTable.h"
#include "Data/Tables/Buildings/BuildingInfo.h"
#include "Data/Tables/Settings/GeneralSettings.h"
#include "Model/Records/Items/Inventories.h"

namespace Nimb::Game {

// An attraction gets no experience here, since that comes from its blocks, which the other
// constructor prices.
BuildingGains::BuildingGains(const BuildingInfo& building)
    : GreenEssence(building.RewardItems.GreenEssence()),
      VeskMasterExp(BuildingKeyUtils::IsAttraction(building.BuildingKey) ? Base::VeskMasterExp()
                                                                         : building.RewardItems.VeskMasterExp()) {}

// Essence is the reward plus the worth of the blocks, while experience comes from the blocks
// alone.
BuildingGains::BuildingGains(const BuildingInfo& building, BlockPiece blockPrice, const BlockPieceSettings& settings)
    : GreenEssence(building.RewardItems.GreenEssence() + settings.ExchangeBlockPieceToGreenEssence(blockPrice)),
      VeskMasterExp(settings.ExchangeBlockPieceToVeskMasterExp(blockPrice)) {}

std::vector<BlockKeyAndAmount> FindMissingSpecialBlocks(const StructureModel& structure, const BlockDetailTable& blocks,
                                                        const SpecialBlockInventory& inventory) {
    std::vector<BlockKeyAndAmount> missing;
    for (const auto& [key, amount] : structure.GetBlockKeyAndAmounts()) {
        // Ordinary blocks count as fully owned and so are not listed. With 5 special blocks needed
        // and 2 owned, 3 are missing.
        const int owned = blocks[key].IsSpecialBlock() ? inventory[key] : amount;
        if (owned < amount) missing.push_back({key, amount - owned});
    }
    return missing;
}

}
