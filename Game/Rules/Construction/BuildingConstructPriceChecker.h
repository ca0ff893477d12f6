#pragma once

#include <optional>

#include "Base/Records/StructureModel.h"
#include "Base/Types/BuildingKeys.h"
#include "Game/Rules/Fwd.h"
#include "Network/World/StructureModelRecordRepo.h"

namespace Nimb::Game {

struct BuildingConstructPriceSummary {
    // Nothing for a building that is free.
    std::optional<BlockPiece> BlockPiecePrice;
    bool IsAffordable = true;
    BlockPiece InsufficientPrice;

    bool NoCost() const { return !BlockPiecePrice; }
};

// What buildings and their blocks cost.
class BuildingConstructPriceChecker : public Object {
public:
    BuildingConstructPriceChecker(const BuildingTable& buildings, const BlockDetailTable& blocks,
                                  const BlockPiecePriceTable& prices, const WalletRecord& wallet,
                                  const BlueprintItemRecordSet& blueprints,
                                  const Network::StructureModelRecordRepo& structures)
        : _buildings(buildings),
          _blocks(blocks),
          _prices(prices),
          _wallet(wallet),
          _blueprints(blueprints),
          _structures(structures) {}

    BuildingConstructPriceSummary Summarize(const BuildingKey& building) const;
    BuildingConstructPriceSummary Summarize(const BuildingKey& building, const StructureModel& structure) const;
    // Throws a KeyNotFoundException for an item that the player does not have, or whose blocks are not loaded yet.
    BuildingConstructPriceSummary Summarize(const BuildingKey& building, BlueprintItemGuid blueprint) const;

    BlockPiece CalculateBuildPrice(const BuildingKey& building, const StructureModel& structure) const;
    // Special blocks are not paid, but taken from the inventory.
    BlockPiece CalculateStructurePrice(const StructureModel& structure) const;
    BlockPiece CalculateBlockNodeTotalPrice(std::span<const BlockNode> nodes) const;

private:
    BuildingConstructPriceSummary Compare(BlockPiece price) const;

    const BuildingTable& _buildings;
    const BlockDetailTable& _blocks;
    const BlockPiecePriceTable& _prices;
    const WalletRecord& _wallet;
    const BlueprintItemRecordSet& _blueprints;
    const Network::StructureModelRecordRepo& _structures;
};

}
