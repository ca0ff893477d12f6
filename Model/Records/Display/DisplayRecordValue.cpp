/*
 * Fills the displayed amounts once from the player's records and later hands out season currencies
 * on demand. Most values are copied at construction, so later changes in the records show only
 * when someone calls a setter. Season currencies get their observable on first request, and
 * Dispose ends all of them together with the fixed ones.
 */
#include "Model/Records/Display/DisplayRecordValue.h"

#include "Data/Tables/Items/FunctionalItemTable.h"
#include "Engine/Injection/SignalBus.h"
#include "Model/Records/Currencies/SeasonCurrencyRecordSet.h"
#include "Model/Records/Currencies/TimeCurrencyRecord.h"
#include "Model/Records/Currencies/WalletRecord.h"
#include "Model/Records/Items/Inventories.h"
#include "Model/Records/Players/AccountRecords.h"
#include "Model/Records/SeasonPass/VeskPassRecord.h"
#include "Model/Records/Village/VillageRecords.h"

namespace Nimb::Model {

DisplayRecordValue::DisplayRecordValue(const UserRecord& user, const WalletRecord& wallet,
                                       HappinessPointRecord& happinessPoint, const CleanRobotRecordSet& cleanRobots,
                                       const FunctionalItemInventory& functionalItems,
                                       const FunctionalItemTable& functionalItemTable,
                                       const VeskMasterRewardRecord& veskMasterReward,
                                       const SeasonCurrencyRecordSet& seasonCurrencies,
                                       const TimeCurrencyRecord& timeCurrencies, SignalBus& signalBus)
    : GreenEssence(wallet.GreenEssence),
      Crystal(wallet.Crystal),
      BlockPiece(wallet.BlockPiece),
      Level(user.Level),
      HappinessPoint(happinessPoint.Get()),
      CleanRobotState(cleanRobots.ToCountState()),
      TourToken(wallet.TourToken),
      CreatorCredit(wallet.CreatorCredit),
      VeskMasterExp(veskMasterReward.VeskMasterAccumulatedExp),
      VeskMasterLevel(user.VeskMasterLevel),
      BlockMileage(wallet.BlockMileage),
      CostumeMileage(wallet.CostumeMileage),
      MultiPlayToken(timeCurrencies.MultiPlayToken()),
      _seasonCurrencyRecordSet(seasonCurrencies) {
    // Adds up all items of a group, since several items may count as the same kind of ticket.
    const auto count = [&](FunctionalDefinitionGroup group) {
        return FunctionalItemUtils::GetTotalAmounts(group, functionalItems, functionalItemTable);
    };
    SetSpecialBlockGachaTicketCount(count(FunctionalDefinitionGroup::BlockGacha));
    SetPerkPipoGachaTicketCount(count(FunctionalDefinitionGroup::PipoGacha));
    SetTourTicket(count(FunctionalDefinitionGroup::TourTicket));
    SetPipoPickup(count(FunctionalDefinitionGroup::PipoPickup));
    SetRenovationPermitCount(count(FunctionalDefinitionGroup::RenovationPermit));
    SetNameChangeTicket(count(FunctionalDefinitionGroup::NameChange));
    // Called only for its effect: it creates the displayed value for each mileage the player
    // already has.
    for (const auto& [key, amount] : seasonCurrencies) GetSeasonCurrency(key);
    // The lambda holds the bus by reference, so the bus must live as long as this subscription.
    _greenEssenceSignal = GreenEssence.Subscribe(
        [&signalBus](const GreenEssenceAmount&) { signalBus.Fire(UIGreenEssenceChangedSignal()); });
}

ObservableValue<std::int64_t>& DisplayRecordValue::GetSeasonCurrency(SeasonCurrencyKey key) {
    if (auto* displayed = _seasonCurrency.Find(key)) return *displayed;
    // Starts from the record's amount at this moment, or 0 for a mileage not held. Later calls
    // return the same observable and do not read the record again.
    return _seasonCurrency.Add(key, ObservableValue<std::int64_t>(_seasonCurrencyRecordSet[key]));
}

// The fixed values are listed by hand, so a new field must be added here or its subscribers are
// never told that it has ended.
void DisplayRecordValue::Dispose() {
    const auto complete = [](auto&... values) { (values.Complete(), ...); };
    complete(GreenEssence, Crystal, BlockPiece, Level, HappinessPoint, CleanRobotState, SpecialBlockGachaTicketCount,
             PerkPipoGachaTicketCount, TourTicketCount, TourToken, PipoPickup, RenovationPermitCount, CreatorCredit,
             VeskMasterExp, VeskMasterLevel, BlockMileage, CostumeMileage, PlayConditionCurrent, MultiPlayToken,
             NameChangeTicket);
    for (auto& [key, displayed] : _seasonCurrency) displayed.Complete();
}

}
