/*
 * Declares the calculator that sums up the coin fountain for users of its interface. It stores no
 * results, so each call reads the records and the table again.
 */
#pragma once

#include "Engine/Injection/Argument.h"
#include "Engine/Injection/TypeKey.h"
#include "Framework/Pipeline/Sources/PlayerValues.h"
#include "Game/Rules/Fwd.h"

namespace Nimb::Game {

// What the coin fountain has gathered: a happy village supplies more.
class ResidenceBlockPieceSupplyCalculator : public Object, public Framework::IResidenceBlockPieceSupplyCalculator {
public:
    using Interfaces = Types<Framework::IResidenceBlockPieceSupplyCalculator>;

    ResidenceBlockPieceSupplyCalculator(const HappinessPointDataTable& table, const MiscRecord& misc,
                                        HappinessPointRecord& happiness,
                                        Named<Seconds, "BlockPieceSupplyPeriodSec"> blockPieceSupplyPeriod)
        : _table(table), _misc(misc), _happiness(happiness), _blockPieceSupplyPeriod(*blockPieceSupplyPeriod) {}

    // Summarize passes this on as TotalBlockPiece.
    BlockPiece GetBlockPieceByHappiness() const;
    Framework::ResidenceBlockPieceSupplySummary Summarize(UtcTime now) const override;

private:
    const HappinessPointDataTable& _table;
    // Holds the time of the last collection, from which the period counts.
    const MiscRecord& _misc;
    HappinessPointRecord& _happiness;
    // Fixed at construction. Summarize turns it into milliseconds before it compares it with the
    // time gone by.
    Seconds _blockPieceSupplyPeriod;
};

}
