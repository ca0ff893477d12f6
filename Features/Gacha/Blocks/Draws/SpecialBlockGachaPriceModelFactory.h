/*
 * Offers the price of a draw in two steps: GetRemainCount tells how many draws are left, and
 * Create turns that count and the machine into a price model. The factory keeps no state of its
 * own and reads wallet, items and clock at each call, so a price made before a draw must be made
 * anew after it.
 */
#pragma once

#include "Features/Gacha/Fwd.h"
#include "Framework/Widgets/Prices/PurchasePriceModel.h"
#include "Model/Records/Shops/SpecialBlockGachaRecords.h"

namespace Nimb::Game {

// Decides what the next draw on a machine costs. Tickets go before everything else.
class SpecialBlockGachaPriceModelFactory : public Object {
public:
    using RemainCount = Model::SpecialBlockGachaDailyLimitRecord::Draws;

    // Stores references only, so everything passed in must outlive the factory.
    SpecialBlockGachaPriceModelFactory(const IClock& clock, const Calendar& calendar, const WalletRecord& wallet,
                                       const FunctionalItemInventory& items,
                                       Model::SpecialBlockGachaDailyLimitRecordSet& dailyLimits,
                                       const IMembershipChecker& memberships,
                                       const FunctionalItemTable& functionalItems,
                                       const SpecialBlockGachaMachineTable& machines)
        : _clock(clock),
          _calendar(calendar),
          _wallet(wallet),
          _items(items),
          _dailyLimits(dailyLimits),
          _memberships(memberships),
          _functionalItems(functionalItems),
          _machines(machines) {}

    // Of today. As many as there are numbers for a machine without a limit.
    RemainCount GetRemainCount(const SpecialBlockGachaMachineInfo& machine) const;

    // For callers that hold just the key; the price is the same as with the info of that machine.
    Framework::PurchasePriceModel Create(SpecialBlockMachineKey machineKey, RemainCount remainCount) const;
    Framework::PurchasePriceModel Create(const SpecialBlockGachaMachineInfo& machine, RemainCount remainCount) const;

private:
    // Nothing when the machine takes no tickets or the player owns too few; Create then goes on to
    // the other prices.
    std::optional<Framework::PurchasePriceModel> TryCreateForTickets(const SpecialBlockGachaMachineInfo& machine) const;

    const IClock& _clock;
    const Calendar& _calendar;
    const WalletRecord& _wallet;
    const FunctionalItemInventory& _items;
    // Not const, unlike the others. GetRemainCount can index it although the method is const,
    // since constness does not reach through a reference member.
    Model::SpecialBlockGachaDailyLimitRecordSet& _dailyLimits;
    const IMembershipChecker& _memberships;
    const FunctionalItemTable& _functionalItems;
    const SpecialBlockGachaMachineTable& _machines;
};

}
