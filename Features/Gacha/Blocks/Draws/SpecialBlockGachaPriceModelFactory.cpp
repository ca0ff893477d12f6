/*
 * Turns a machine's price data into the price of its next draw. The Create that takes a key looks
 * the machine up and hands over to the one that takes the info, which tries tickets first and then
 * goes by the machine's own price type. The remaining draws are an argument, so a caller usually
 * gets them from GetRemainCount beforehand; only the free price type looks at them. Discounts
 * depend on the clock, so a price holds for the moment at which it was made.
 */
#include "Features/Gacha/Blocks/Draws/SpecialBlockGachaPriceModelFactory.h"

#include <limits>

#include "Data/Tables/Gacha/SpecialBlockGachaMachineTable.h"
#include "Data/Tables/Items/FunctionalItemTable.h"
#include "Model/Records/Currencies/WalletRecord.h"
#include "Model/Records/Items/Inventories.h"

namespace Nimb::Game {

using Framework::PurchasePriceModel;

SpecialBlockGachaPriceModelFactory::RemainCount SpecialBlockGachaPriceModelFactory::GetRemainCount(
    const SpecialBlockGachaMachineInfo& machine) const {
    constexpr int unlimited = std::numeric_limits<int>::max();
    // Machines without a daily reset never touch the record set. Both counts are then the largest
    // int, so a machine of the free type stays free.
    if (!machine.IsDailyResetMachine()) return {unlimited, unlimited};
    return _dailyLimits[machine.Key].GetRemainDailyGachaCount(_calendar, machine, _memberships);
}

PurchasePriceModel SpecialBlockGachaPriceModelFactory::Create(SpecialBlockMachineKey machineKey,
                                                              RemainCount remainCount) const {
    return Create(_machines[machineKey], remainCount);
}

PurchasePriceModel SpecialBlockGachaPriceModelFactory::Create(const SpecialBlockGachaMachineInfo& machine,
                                                              RemainCount remainCount) const {
    using PriceType = Data::GachaPriceInfo::PriceType;
    // Tickets win even over a free draw: a free machine with a ticket price of 1 asks for a ticket
    // as long as the player owns one.
    if (const auto tickets = TryCreateForTickets(machine)) return *tickets;
    const auto [isDiscounted, price] = machine.GetPriceInfo(_clock);
    // Only a discount passes the old price on: a default of 300 lowered to 200 gives 200 with an
    // original of 300, without a discount there is no original.
    const std::optional<int> original = isDiscounted ? std::optional(machine.Price.DefaultValue) : std::nullopt;
    switch (machine.Price.Type) {
        case PriceType::BlockPiece:
            return PurchasePriceModel::Currency(BlockPiece(price), _wallet.BlockPiece.GetTotalValue(), original);
        case PriceType::Crystal:
            return PurchasePriceModel::Currency(Crystal(price), _wallet.Crystal.GetTotalValue(), original);
        case PriceType::Free:
            // The free count alone decides: 1 left gives a free draw, 0 an advertisement.
            return remainCount.Free >= 1 ? PurchasePriceModel::Free() : PurchasePriceModel::Advertisement();
    }
    ThrowOutOfRange("PriceType", static_cast<int>(machine.Price.Type));
}

std::optional<PurchasePriceModel> SpecialBlockGachaPriceModelFactory::TryCreateForTickets(
    const SpecialBlockGachaMachineInfo& machine) const {
    constexpr auto group = FunctionalDefinitionGroup::BlockGacha;
    const auto [isDiscounted, price] = machine.GetTicketPriceInfo(_clock);
    // A ticket price of zero or less means that the machine takes no tickets.
    if (price <= Ticket::Zero) return std::nullopt;
    // Tickets of the whole group count together, though the price names just one representative
    // item.
    const int owned = FunctionalItemUtils::GetTotalAmounts(group, _items, _functionalItems);
    // All or nothing: at a price of 5, five tickets are enough, while four leave the draw to the
    // machine's own price.
    if (price.GetValue() > owned) return std::nullopt;
    return PurchasePriceModel::FunctionalItem(
        {_functionalItems.GetRepresentativeItemKey(group), price.GetValue()}, owned,
        isDiscounted ? std::optional(machine.DefaultTicketPrice.GetValue()) : std::nullopt);
}

}
