/*
 * Describes the rows of the market's slots, slot counts and refresh prices, and answers lookups on
 * them. Both kinds of slot share the fields of MarketSlotInfo, and MarketItemSlotTable searches
 * their two tables as one. The slot count and price tables are plain lists whose lookups rely on
 * the rows being in ascending order.
 */
#include "Data/Tables/Market/MarketTables.h"

#include <fmt/format.h>

#include <algorithm>
#include <ranges>

namespace Nimb::Data {

Price MarketSlotInfo::Price() const {
    if (const auto price = _priceItems.ToRewardGroup().GetPrice()) return *price;
    throw FormatException("The market slot " + Key.ToString() + " has no price.");
}

void MarketSlotInfo::Describe(Record<MarketSlotInfo>& record) {
    using Self = MarketSlotInfo;
    record.Fields<&Self::Key>();
    record.Field("RewardItems", &Self::_rewardItems);
    record.Field("PriceItems", &Self::_priceItems);
}

void MarketFixedSlotInfo::Describe(Record<MarketFixedSlotInfo>& record) {
    record.Extends<MarketSlotInfo>();
    record.Fields<&MarketFixedSlotInfo::SlotNumber>();
}

void MarketVariableSlotInfo::Describe(Record<MarketVariableSlotInfo>& record) { record.Extends<MarketSlotInfo>(); }

const MarketSlotInfo& MarketItemSlotTable::operator[](MarketItemKey key) const {
    // A key that both tables hold gives the fixed slot. A miss here is normal, so the lookup that
    // may fail comes second.
    if (const MarketSlotInfo* slot = _fixedSlots.TryGetValue(key)) return *slot;
    return _variableSlots[key];
}

void MarketVariableSlotCountInfo::Describe(Record<MarketVariableSlotCountInfo>& record) {
    using Self = MarketVariableSlotCountInfo;
    record.Fields<&Self::RefreshCount, &Self::VariableSlotAmount>();
}

int MarketVariableSlotCountTable::GetNeedRefreshCount(int slotCount) const {
    const MarketVariableSlotCountInfo& first = (*this)[0];
    // Counts up to the first row's need only that row; above it, a row must match exactly. With 0,
    // 5 and 10 refreshes for 3, 4 and 6 slots, 2 gives 0, 4 gives 5, and 5 throws.
    if (first.VariableSlotAmount >= slotCount) return first.RefreshCount;
    const auto found = std::ranges::find(*this, slotCount, &MarketVariableSlotCountInfo::VariableSlotAmount);
    if (found != end()) return found->RefreshCount;
    throw FormatException(fmt::format("슬롯 갯수 {}에 해당하는 데이터가 없습니다.", slotCount));
}

void MarketRefreshPriceInfo::Describe(Record<MarketRefreshPriceInfo>& record) {
    using Self = MarketRefreshPriceInfo;
    record.Fields<&Self::PurchaseCount, &Self::PriceItems>();
}

Price MarketRefreshPriceTable::GetPrice(int purchaseCount) const {
    // Going back from the last row, the first step that fits is the highest one reached: with
    // steps at 0, 3 and 5, a count of 4 pays the price at 3.
    for (const MarketRefreshPriceInfo& step : std::views::reverse(*this)) {
        if (step.PurchaseCount <= purchaseCount) return step.PriceItems.Crystal();
    }
    throw FormatException(fmt::format("구매 횟수 {}에 해당하는 데이터가 없습니다.", purchaseCount));
}

const RegisterTable<MarketVariableSlotCountTable> registeredMarketVariableSlotCountTable("Market_VariableSlotAdd");
const RegisterTable<MarketRefreshPriceTable> registeredMarketRefreshPriceTable("Market_RefreshPrice");
const RegisterTable<MarketFixedSlotTable> registeredMarketFixedSlotTable("Market_FixedSlot");
const RegisterTable<MarketVariableSlotTable> registeredMarketVariableSlotTable("Market_VariableSlot");

}
