/*
 * Works out how far the fountain's current period has run and what it yields. The time comes from
 * the caller, so a summary is a snapshot. The amount follows the happiness points at the moment of
 * the call, not those at the start of the period.
 */
#include "Game/Rules/Time/ResidenceBlockPieceSupplyCalculator.h"

#include "Data/Tables/Buildings/HappinessPointDataTable.h"
#include "Model/Records/Players/AccountRecords.h"
#include "Model/Records/Village/VillageRecords.h"

namespace Nimb::Game {

BlockPiece ResidenceBlockPieceSupplyCalculator::GetBlockPieceByHappiness() const {
    return _table.GetByHappinessPoint(_happiness.Get()).BlockPiece;
}

Framework::ResidenceBlockPieceSupplySummary ResidenceBlockPieceSupplyCalculator::Summarize(UtcTime now) const {
    const UtcTime last = _misc.LastBlockPieceCollectTime;
    const Milliseconds period(_blockPieceSupplyPeriod);
    // With a period of 60 s and 15 s gone this is 0.25. After 90 s it would be 1.5, which is why
    // Progress takes 1 once the period is over.
    const float part = static_cast<float>((now - last).GetValue()) / static_cast<float>(period.GetValue());
    return {.LastCollectedTime = last,
            .BeCollectibleTime = last + period,
            .TotalBlockPiece = GetBlockPieceByHappiness().GetValue(),
            .Progress = now - last < period ? part : 1,
            .HappinessPointLevel = _table.GetHappinessPointLevel(_happiness.Get())};
}

}
