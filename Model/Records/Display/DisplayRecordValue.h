/*
 * Declares the observable amounts that the interface subscribes to, kept separate from the records
 * so that a display can change at its own moment. Callers push new amounts through the setters,
 * which store the value and notify in one step. The Add methods build on the amount shown, not on
 * the one in the record. Season currencies are not fixed fields, because their keys are known only
 * at run time; they live in a dictionary that grows on request.
 */
#pragma once

#include "Base/Scenes/DisplaySignals.h"
#include "Base/Types/Amounts.h"
#include "Base/Types/ShopKeys.h"
#include "Engine/Core/Dictionary.h"
#include "Engine/Core/Observable.h"
#include "Engine/Injection/Hooks.h"
#include "Engine/Injection/TypeKey.h"
#include "Model/Records/Village/CleanRobots.h"

namespace Nimb::Model {

// The player's amounts as the interface shows them. They may lag behind the records while a gain is still on its way to
// them. Whoever sets a value tells it to all, even when it is the same.
class DisplayRecordValue : public IDisposable {
public:
    using Interfaces = Types<IDisposable>;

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
    // Not read from any record: the constructor leaves it at its default, and it moves only
    // through the progress setters.
    ObservableValue<int> PlayConditionCurrent;
    ObservableValue<Base::MultiPlayToken> MultiPlayToken;
    ObservableValue<int> NameChangeTicket;

    // The season currencies are kept by reference and must outlive this object, and the signal bus
    // must outlive the subscription made here. The other records are read only during
    // construction.
    DisplayRecordValue(const UserRecord& user, const WalletRecord& wallet, HappinessPointRecord& happinessPoint,
                       const CleanRobotRecordSet& cleanRobots, const FunctionalItemInventory& functionalItems,
                       const FunctionalItemTable& functionalItemTable, const VeskMasterRewardRecord& veskMasterReward,
                       const SeasonCurrencyRecordSet& seasonCurrencies, const TimeCurrencyRecord& timeCurrencies,
                       SignalBus& signalBus);

    void SetGreenEssence(const GreenEssenceAmount& amount) { GreenEssence.SetAndNotify(amount); }
    void SetCrystal(const CrystalAmount& amount) { Crystal.SetAndNotify(amount); }
    void SetBlockPiece(const BlockPieceAmount& amount) { BlockPiece.SetAndNotify(amount); }
    void SetLevel(Base::Level level) { Level.SetAndNotify(level); }
    // Adds to what is shown: 100 on display and 5 gained give 105, whatever the record already
    // says.
    void AddHappiness(Base::HappinessPoint points) { HappinessPoint.SetAndNotify(HappinessPoint.Get() + points); }
    void SetCleanRobotState(CleanRobotSetCountState state) { CleanRobotState.SetAndNotify(state); }
    // Takes a plain count and wraps it in a Ticket, so that the sums over the inventory can be
    // passed straight in.
    void SetSpecialBlockGachaTicketCount(int count) { SpecialBlockGachaTicketCount.SetAndNotify(Ticket(count)); }
    void SetPerkPipoGachaTicketCount(int count) { PerkPipoGachaTicketCount.SetAndNotify(Ticket(count)); }
    void SetTourTicket(int count) { TourTicketCount.SetAndNotify(Ticket(count)); }
    void SetTourToken(const TourTokenAmount& amount) { TourToken.SetAndNotify(amount); }
    void SetPipoPickup(int count) { PipoPickup.SetAndNotify(count); }
    void SetRenovationPermitCount(int count) { RenovationPermitCount.SetAndNotify(count); }
    void SetCreatorCredit(Base::CreatorCredit amount) { CreatorCredit.SetAndNotify(amount); }
    void SetVeskMasterExp(Base::VeskMasterExp exp) { VeskMasterExp.SetAndNotify(exp); }
    void SetVeskMasterLevel(Base::Level level) { VeskMasterLevel.SetAndNotify(level); }
    void SetBlockMileage(Base::BlockMileage amount) { BlockMileage.SetAndNotify(amount); }
    void SetCostumeMileage(Base::CostumeMileage amount) { CostumeMileage.SetAndNotify(amount); }
    // Goes through SetPlayConditionProgress, so a step of 0 still notifies the subscribers.
    void AddPlayConditionProgress(int count) { SetPlayConditionProgress(PlayConditionCurrent.Get() + count); }
    void SetPlayConditionProgress(int count) { PlayConditionCurrent.SetAndNotify(count); }
    void SetMultiPlayToken(Base::MultiPlayToken amount) { MultiPlayToken.SetAndNotify(amount); }
    void SetNameChangeTicket(int count) { NameChangeTicket.SetAndNotify(count); }
    // For a key not shown before, the observable is first created with the record's amount and
    // then set to the new one.
    void SetSeasonCurrency(SeasonCurrencyKey key, std::int64_t amount) { GetSeasonCurrency(key).SetAndNotify(amount); }

    // Stays where it is for as long as this lives.
    ObservableValue<std::int64_t>& GetSeasonCurrency(SeasonCurrencyKey key);
    // Completes all values.
    void Dispose() override;

private:
    // Read only when a key is shown for the first time, to find the starting amount.
    const SeasonCurrencyRecordSet& _seasonCurrencyRecordSet;
    // Entries are added but not removed, as callers may hold on to the references from
    // GetSeasonCurrency.
    Dictionary<SeasonCurrencyKey, ObservableValue<std::int64_t>> _seasonCurrency;
    // Declared after GreenEssence and therefore destroyed before it, so the subscription ends
    // while its source still exists.
    Subscription _greenEssenceSignal;
};

}
