#pragma once

#include <cstdint>
#include <optional>

#include "Base/Records/ItemTypes.h"
#include "Base/Types/Amounts.h"
#include "Base/Types/TimeValues.h"
#include "Framework/Pipeline/Fwd.h"

// What the interface reads of what is computed from the player's records.
namespace Nimb::Framework {

struct TimeCurrencyState {
    Base::TimeCurrencyType TimeCurrencyType{};
    // With all that has come back until now.
    std::int64_t CurrentAmount = 0;
    bool IsFull = false;
    // Nothing for an amount that needs nothing more.
    std::optional<UtcTime> NextRechargeTime;
    std::int64_t ChargeMaxCount = 0;
    // When the last one came back.
    std::optional<UtcTime> LastUpdateTime;
};

struct ITimeCurrencyStateCalculator {
    virtual ~ITimeCurrencyStateCalculator() = default;
    virtual TimeCurrencyState Summary(TimeCurrencyType type) const = 0;
};

struct ResidenceBlockPieceSupplySummary {
    UtcTime LastCollectedTime;
    UtcTime BeCollectibleTime;
    // What can be collected at once.
    std::int64_t TotalBlockPiece = 0;
    // 1 as soon as it can be collected.
    float Progress = 0;
    // How happy the village is, as a step of the table.
    int HappinessPointLevel = 0;

    bool IsCollectible() const { return Progress >= 1; }
};

struct IResidenceBlockPieceSupplyCalculator {
    virtual ~IResidenceBlockPieceSupplyCalculator() = default;
    virtual ResidenceBlockPieceSupplySummary Summarize(UtcTime now) const = 0;
};

struct IVeskMasterLevels {
    virtual ~IVeskMasterLevels() = default;
    // How far the player, or somebody with that experience, has come within a level: 0 to 100.
    virtual float GetCurrentExpRatio100(Level level) const = 0;
    virtual float GetExpRatio100(Level level, VeskMasterExp exp) const = 0;
    virtual Level GetLevelFromExp(VeskMasterExp exp) const = 0;
    virtual Level GetMaxLevel() const = 0;
};

}
