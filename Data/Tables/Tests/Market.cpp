/*
 * Parses the market tables from inline JSON and checks slot lookup and the two step tables. Slots
 * are looked up through a table built over the fixed and variable ones. The step tables hold only
 * the rows where a value changes, so requests between rows must find the right neighbour.
 */
#include "Data/Tables/Market/MarketTables.h"
#include "Data/Tables/Tests/TableTest.h"

namespace Nimb::Data {

using Market = TableTest;

TEST_F(Market, SellsInFixedSlotsBeforeOthers) {
    const auto fixedSlots = Parse<MarketFixedSlotTable>(
        R"([{"Key":1,"SlotNumber":4,"RewardItems":{"Block":[7]},"PriceItems":{"Currency":{"Crystal":3}}}])");
    const auto variableSlots = Parse<MarketVariableSlotTable>(R"([{"Key":1},{"Key":2}])");
    const MarketItemSlotTable slots(*fixedSlots, *variableSlots);
    // Key 1 is in both tables and the price is that of the fixed slot, so fixed slots win.
    EXPECT_EQ(Price(Crystal(3)), slots[MarketItemKey(1)].Price());
    EXPECT_EQ(ItemKey(BlockKey(7)), slots[MarketItemKey(1)].Reward().Key);
    EXPECT_EQ(&(*variableSlots)[MarketItemKey(2)], &slots[MarketItemKey(2)]);
    EXPECT_THROW(slots[MarketItemKey(3)], KeyNotFoundException);
    EXPECT_EQ("", TakeLog());
}

TEST_F(Market, GrowsWithItsRefreshes) {
    const auto counts = Parse<MarketVariableSlotCountTable>(R"([
        {"RefreshCount":0,"VariableSlotAmount":3}, {"RefreshCount":2,"VariableSlotAmount":4},
        {"RefreshCount":5,"VariableSlotAmount":5}])");
    // Takes the first row with at least this many slots: 1 to 3 slots need no refresh, 4 need two
    // and 5 need five. Six is more than any row offers and throws.
    for (const auto [slots, refreshes] : {std::pair(1, 0), {3, 0}, {4, 2}, {5, 5}}) {
        EXPECT_EQ(refreshes, counts->GetNeedRefreshCount(slots)) << slots;
    }
    EXPECT_THROW(counts->GetNeedRefreshCount(6), FormatException);
    EXPECT_EQ(5, counts->GetMaxSlotCount());
    EXPECT_THROW(Parse<MarketVariableSlotCountTable>("[]")->GetMaxSlotCount(), IndexOutOfRangeException);

    const auto prices = Parse<MarketRefreshPriceTable>(R"([
        {"PurchaseCount":1,"PriceItems":{"Currency":{"Crystal":10}}},
        {"PurchaseCount":3,"PriceItems":{"Currency":{"Crystal":20}}}])");
    // Takes the last row whose count has been reached: 2 still costs 10, and 100 still costs 20.
    // Zero lies before the first row and throws.
    for (const auto [refreshes, crystals] : {std::pair(1, 10), {2, 10}, {3, 20}, {100, 20}}) {
        EXPECT_EQ(Price(Crystal(crystals)), prices->GetPrice(refreshes)) << refreshes;
    }
    EXPECT_THROW(prices->GetPrice(0), FormatException);
}

}
