/*
 * Works out head count, daily output and state afresh from a summary's plain fields at each call.
 */
#include "Features/Production/Shops/ShopProductionSummary.h"

#include <algorithm>

namespace Nimb::Game {

int ShopProductionSummary::PlacedPipoCount() const {
    return static_cast<int>(std::ranges::count_if(PlacedPipos, &std::optional<PlacedPipoInShop>::has_value));
}

BlockPiece ShopProductionSummary::TotalBlockPiecePer24Hours() const {
    // 1200 a day with a bonus of 25 percent gives 1200 + 300 = 1500.
    return BlockPiecePer24Hours + BlockPiece(BlockPiecePer24Hours.GetValue() * BonusBlockPieceRatio / 100);
}

ShopProductionState ShopProductionSummary::State() const {
    using enum ShopProductionState;
    const bool isAnythingFinished = ProducedItemCount > 0;
    // An empty team is tested first, so a full store without staff is never reported as
    // MaxProduce.
    if (PlacedPipoCount() == 0) return isAnythingFinished ? EmptyPipoAndPossibleSettlement : EmptyPipo;
    if (ProducedItemCount >= MaxProduceItemCount) return MaxProduce;
    return isAnythingFinished ? PossibleSettlement : Progress;
}

}
