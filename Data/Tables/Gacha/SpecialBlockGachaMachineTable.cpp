/*
 * Binds the machines that sell random blocks to named fields, picks the price that holds at the
 * moment, and finds the machine that offers a given block. Prices and ticket prices go through one
 * template, so both follow the same discount term. The search goes from tabs to machines to pools,
 * and is given the tables of tabs and pools because this one holds neither.
 */
#include "Data/Tables/Gacha/SpecialBlockGachaMachineTable.h"

#include <algorithm>

#include "Base/Time/ClockUtils.h"
#include "Data/Tables/Gacha/SpecialBlockGachaTables.h"

namespace Nimb::Data {

void SpecialBlockGachaMachineInfo::Describe(Record<SpecialBlockGachaMachineInfo>& record) {
    using Info = SpecialBlockGachaMachineInfo;
    record.Field("BlockMachineKey", &Info::Key).With(TV::Key(), TV::Required());
    record.Fields<&Info::Name, &Info::Desc>();
    record.Field<&Info::SeasonKey>().With(TV::TableKeyRef<SeasonTable>());
    record.Fields<&Info::SeasonBadgeAvailableTerm>();
    // A pool key stands for a range of rows, one for each block that FindKeyByBlockKey compares,
    // so the reference is to the Key field of those rows.
    record.Field("SpecialBlockGachaPoolKey", &Info::GachaPoolKey)
        .With(TV::Required(), TV::TableFieldRef<SpecialBlockGachaPoolTable>("Key"));
    record.Field<&Info::UseMileageShop>().With(TV::Required());
    record.Fields<&Info::DiscountAvailableTerm, &Info::AcquireMileageAmount, &Info::Price, &Info::DailyAvailableCount,
                  &Info::DailyAdvertisementCount>();
    record.Field("TicketPrice", &Info::DefaultTicketPrice);
    record.Field("DiscountTicket", &Info::DiscountTicketPrice);
    record.Field<&Info::ButtonImage>().With(TV::CataloguedSprite());
    record.Field<&Info::DetailPopupImage>().With(TV::CataloguedSprite());
    record.Field<&Info::SpecialBadgeIcon>().With(TV::CataloguedSprite());
    record.Fields<&Info::BoxArtAssets, &Info::SeasonBlockMileageKey>();
}

// Private and called only by the two methods below, so the template can be defined here instead of
// in the header.
template <class Amount>
SpecialBlockGachaMachineInfo::CurrentPrice<Amount> SpecialBlockGachaMachineInfo::Choose(
    const Amount& regular, const std::optional<Amount>& discount, const IClock& clock) const {
    const auto& term = DiscountAvailableTerm.FromTo;
    // Without a term, the discount holds at any time. A regular price of 300 with a discount of
    // 240 gives 240 inside the term and 300 outside it. A discount equal to the regular price does
    // not count as one, so IsDiscounted stays false.
    const bool isDiscounted = discount && *discount != regular && (!term || term->Contains(ClockUtils::Now(clock)));
    return {isDiscounted, isDiscounted ? *discount : regular};
}

SpecialBlockGachaMachineInfo::CurrentPrice<int> SpecialBlockGachaMachineInfo::GetPriceInfo(const IClock& clock) const {
    // The result is only the amount. What it is paid in has to be read from Price.Type.
    return Choose(Price.DefaultValue, Price.DiscountValue, clock);
}

SpecialBlockGachaMachineInfo::CurrentPrice<Ticket> SpecialBlockGachaMachineInfo::GetTicketPriceInfo(
    const IClock& clock) const {
    return Choose(DefaultTicketPrice, DiscountTicketPrice, clock);
}

std::optional<SpecialBlockMachineKey> SpecialBlockGachaMachineTable::FindKeyByBlockKey(
    const SpecialBlockGachaMachineTabTable& tabs, const SpecialBlockGachaPoolTable& pools, BlockKey block) const {
    // Tabs and their machines are tried in order, so a block in several pools gives the earliest
    // machine. One that is on no tab is not found, even if its pool has the block.
    for (const SpecialBlockGachaMachineTabInfo& tab : tabs) {
        for (const SpecialBlockMachineKey& machine : tab.MachineKeys()) {
            const auto& pool = pools[(*this)[machine].GachaPoolKey];
            const auto found = std::ranges::find(pool, block, &SpecialBlockGachaPoolInfo::BlockKey);
            if (found != pool.end()) return machine;
        }
    }
    // No machine on the tabs draws the block, which is an ordinary answer and not an error.
    return std::nullopt;
}

const RegisterTable<SpecialBlockGachaMachineTable> registeredSpecialBlockGachaMachineTable(
    "SpecialBlockGacha_BlockMachine");

}
