#pragma once

#include <string>

#include "Base/Records/ItemTypes.h"
#include "Base/Types/Amounts.h"
#include "Base/Types/UtcFromTo.h"
#include "Data/Tables/Settings/GeneralSettings.h"
#include "Engine/Core/Observable.h"
#include "Framework/Pipeline/Fwd.h"

// What the interface reads of the player's state.
namespace Nimb::Framework {

struct CleanRobotSetCountState {
    int Idle = 0;
    int Total = 0;

    // "1 / 3"
    std::string ToDisplayString() const { return std::to_string(Idle) + " / " + std::to_string(Total); }
    bool IsFull(const GeneralSettings& settings) const { return Total >= settings.CleanRobotMaxCount; }
    bool operator==(const CleanRobotSetCountState&) const = default;
};

// The values as they are on display. They may lag behind the player's records while a gain is still on its way there.
struct DisplayRecordValue {
    ObservableValue<GreenEssenceAmount> GreenEssence;
    ObservableValue<CrystalAmount> Crystal;
    ObservableValue<BlockPieceAmount> BlockPiece;
    ObservableValue<Base::Level> Level;
    ObservableValue<Base::HappinessPoint> HappinessPoint;
    ObservableValue<CleanRobotSetCountState> CleanRobotState;
    ObservableValue<Ticket> SpecialBlockGachaTicketCount;
    ObservableValue<Ticket> PerkPipoGachaTicketCount;
    ObservableValue<Ticket> TourTicketCount;
    ObservableValue<TourTokenAmount> TourToken;
    ObservableValue<int> PipoPickup;
    ObservableValue<int> RenovationPermitCount;
    ObservableValue<Base::CreatorCredit> CreatorCredit;
    ObservableValue<Base::VeskMasterExp> VeskMasterExp;
    ObservableValue<Base::Level> VeskMasterLevel;
    ObservableValue<Base::BlockMileage> BlockMileage;
    ObservableValue<Base::CostumeMileage> CostumeMileage;
    ObservableValue<int> PlayConditionCurrent;
    ObservableValue<Base::MultiPlayToken> MultiPlayToken;
    ObservableValue<int> NameChangeTicket;
};

struct IPlayerRecords {
    virtual ~IPlayerRecords() = default;
    virtual std::string UserName() const = 0;
    virtual Level VeskMasterLevel() const = 0;
    virtual BlockPieceAmount BlockPiece() const = 0;
};

struct TimeCurrencyState {
    Base::TimeCurrencyType TimeCurrencyType{};
    std::int64_t CurrentAmount = 0;
    // Unless it is full, one more comes then.
    bool IsFull = false;
    UtcTime NextRechargeTime = {};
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
