/*
 * Adds up what a building and its blocks cost and measures the sum against the wallet. The
 * Summarize overloads differ in where the price comes from: the building table alone, the table
 * plus a given structure, or the table plus the loaded structure of a blueprint item. Whatever has
 * a price ends in Compare, which fills the summary.
 */
#include "Game/Rules/Construction/BuildingConstructPriceChecker.h"

#include "Data/Tables/Blocks/BlockDetailTable.h"
#include "Data/Tables/Blocks/BlockPiecePriceTable.h"
#include "Data/Tables/Buildings/BuildingTable.h"
#include "Model/Records/Blueprints/BlueprintItemRecordSet.h"
#include "Model/Records/Currencies/WalletRecord.h"

namespace Nimb::Game {

BuildingConstructPriceSummary BuildingConstructPriceChecker::Compare(BlockPiece price) const {
    // Affordable means that this shortfall is zero, so the flag and the missing amount cannot
    // contradict each other.
    const BlockPiece missing = WalletRecordUtils::GetInsufficientPrice(_wallet, price);
    return {price, missing == BlockPiece::Zero, missing};
}

BuildingConstructPriceSummary BuildingConstructPriceChecker::Summarize(const BuildingKey& building) const {
    const std::optional<BlockPiece> price = _buildings[building].BlockPiecePrice();
    // Without a price the wallet is not asked: the default summary is affordable and NoCost()
    // holds. The overloads with blocks set a price even if it is zero, so NoCost() is false there.
    return price ? Compare(*price) : BuildingConstructPriceSummary();
}

BuildingConstructPriceSummary BuildingConstructPriceChecker::Summarize(const BuildingKey& building,
                                                                       const StructureModel& structure) const {
    return Compare(CalculateBuildPrice(building, structure));
}

BuildingConstructPriceSummary BuildingConstructPriceChecker::Summarize(const BuildingKey& building,
                                                                       BlueprintItemGuid blueprint) const {
    const auto found = _structures.TryGetStructure(_blueprints[blueprint]->Guid);
    if (!found) throw KeyNotFoundException("The blocks of " + blueprint.ToString() + " are not loaded.");
    return Summarize(building, found->StructureModel);
}

BlockPiece BuildingConstructPriceChecker::CalculateBuildPrice(const BuildingKey& building,
                                                              const StructureModel& structure) const {
    return _buildings[building].BlockPiecePrice().value_or(BlockPiece::Zero) + CalculateStructurePrice(structure);
}

BlockPiece BuildingConstructPriceChecker::CalculateStructurePrice(const StructureModel& structure) const {
    BlockPiece price;
    for (const BlockNode& node : structure) {
        if (!_blocks[node.BlockKey].IsSpecialBlock()) price = price + _prices[node.BlockKey];
    }
    return price;
}

BlockPiece BuildingConstructPriceChecker::CalculateBlockNodeTotalPrice(std::span<const BlockNode> nodes) const {
    BlockPiece price;
    // Counts special blocks too, unlike CalculateStructurePrice. With two plain blocks at 3 and a
    // special one at 5, this gives 11 and the other 6.
    for (const BlockNode& node : nodes) price = price + _prices[node.BlockKey];
    return price;
}

}
