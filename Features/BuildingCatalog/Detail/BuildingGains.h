#pragma once

#include <vector>

#include "Base/Records/KeyAndAmount.h"
#include "Base/Types/Amounts.h"
#include "Data/Tables/Fwd.h"
#include "Features/BuildingCatalog/Fwd.h"

namespace Nimb::Data {
class BlockPieceSettings;
class BuildingInfo;
}

namespace Nimb::Game {

// What the player gets for a building once it stands.
struct BuildingGains {
    Base::GreenEssence GreenEssence;
    Base::VeskMasterExp VeskMasterExp;

    explicit BuildingGains(const BuildingInfo& building);
    // Blocks are worth something, too. The price is that of all of them.
    BuildingGains(const BuildingInfo& building, BlockPiece blockPrice, const BlockPieceSettings& settings);
};

// The special blocks that the player lacks for a blueprint.
std::vector<BlockKeyAndAmount> FindMissingSpecialBlocks(const StructureModel& structure, const BlockDetailTable& blocks,
                                                        const SpecialBlockInventory& inventory);

}
