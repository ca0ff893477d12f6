/*
 * Checks the prices of block machines, the search for the machine that offers a block, and the
 * machines recommended at a given time. Prices are asked for with a fixed clock, so the ends of
 * discounts can be hit exactly. The search goes through three tables: tabs list machines, machines
 * name a pool, and pools hold blocks.
 */
#include "Base/Time/Clock.h"
#include "Data/Tables/Gacha/SpecialBlockGachaMachineTable.h"
#include "Data/Tables/Gacha/SpecialBlockGachaTables.h"
#include "Data/Tables/Tests/TableTest.h"

namespace Nimb::Data {

using Gacha = TableTest;

TEST_F(Gacha, IsDiscountedForSomeTimeOrForGood) {
    const auto machines = Parse<SpecialBlockGachaMachineTable>(R"([
        {"BlockMachineKey":"Good","Price":{"Value":300,"DiscountValue":200}},
        {"BlockMachineKey":"Same","Price":{"Value":300,"DiscountValue":300},"TicketPrice":3,"DiscountTicket":2},
        {"BlockMachineKey":"Term","Price":{"Value":8,"DiscountValue":7},
         "DiscountAvailableTerm":{"StartDate":"2024-01-01T00:00:00Z","EndDate":"2024-02-01T00:00:00Z"}}])");
    const UtcTime february = ClockUtils::ParseDateTime("2024-02-01T00:00:00Z");
    const auto price = [&](const char* key, UtcTime now) {
        const auto found = (*machines)[SpecialBlockMachineKey(key)].GetPriceInfo(FixedClock(now));
        return std::pair(found.IsDiscounted, found.Value);
    };
    // A discount without a term applies at any time, but one equal to the regular price is not a
    // discount. The last instant of a term still counts.
    EXPECT_EQ(std::pair(true, 200), price("Good", february));
    EXPECT_EQ(std::pair(false, 300), price("Same", february));
    EXPECT_EQ(std::pair(true, 7), price("Term", february));
    EXPECT_EQ(std::pair(false, 8), price("Term", february.AddSeconds(1)));
    const auto tickets = (*machines)[SpecialBlockMachineKey("Same")].GetTicketPriceInfo(FixedClock(february));
    // The ticket price has its own discount, which applies although the other price of this
    // machine has none.
    EXPECT_EQ(Ticket(2), tickets.Value);
}

TEST_F(Gacha, RoundsDiscountsToEvenPercents) {
    using enum GachaPriceInfo::PriceType;
    // 7 instead of 8 saves 12.5 percent and gives 12, while 5 instead of 8 saves 37.5 and gives
    // 38, because halves go to the even number. A regular price of 0 gives 0 percent, as there is
    // nothing to divide by.
    for (const auto [regular, discount, percent] :
         {std::array{300, 200, 33}, {300, 300, 0}, {8, 7, 12}, {8, 5, 38}, {0, 5, 0}}) {
        EXPECT_EQ(percent, GachaPriceInfo(Crystal, regular, discount).DiscountPercent()) << regular << " " << discount;
    }
    EXPECT_EQ(0, GachaPriceInfo(Crystal, 300, std::nullopt).DiscountPercent());
}

TEST_F(Gacha, FindsTheMachineOfABlock) {
    const auto machines = Parse<SpecialBlockGachaMachineTable>(R"([
        {"BlockMachineKey":"A","SpecialBlockGachaPoolKey":"PoolA"},
        {"BlockMachineKey":"B","SpecialBlockGachaPoolKey":"PoolB"}])");
    // The tabs are sorted by Index, whatever the order of the rows. Lost has no row among the
    // machines, and the search has to go on to B after it.
    const auto tabs = Parse<SpecialBlockGachaMachineTabTable>(R"([
        {"Index":3,"BlockMachineKey":["Lost","B"]}, {"Index":1,"BlockMachineKey":["A"]}, {"Index":2}])");
    // Block 3 belongs to PoolA and so to machine A, which is listed only in the tab with Index 1.
    const auto pools = Parse<SpecialBlockGachaPoolTable>(R"([
        {"BlockGachaPoolKey":"PoolA","BlockKey":1}, {"BlockGachaPoolKey":"PoolB","BlockKey":2},
        {"BlockGachaPoolKey":"PoolA","BlockKey":3}])");
    EXPECT_EQ(SpecialBlockMachineKey("B"), machines->FindKeyByBlockKey(*tabs, *pools, BlockKey(2)));
    // The recommended tab does not count.
    EXPECT_EQ(std::nullopt, machines->FindKeyByBlockKey(*tabs, *pools, BlockKey(3)));
    EXPECT_EQ(1U, (*tabs)[0].RawMachineKeys().size());
    // The result is the position after sorting, so the tab with Index 3 is found at 2.
    EXPECT_EQ(2, tabs->IndexOf([](const auto& tab) { return tab.Index == 3; }));
    EXPECT_EQ(-1, tabs->IndexOf([](const auto& tab) { return tab.Index == 4; }));
    // Two searches were made, yet each message is expected once.
    EXPECT_EQ(
        "[SpecialBlockGachaMachineTable] 주어진 키에 해당하는 값을 찾지 못했습니다: Lost (SpecialBlockMachineKey)\n"
        "[SpecialBlockGachaPoolTable] 주어진 키에 해당하는 값을 찾지 못했습니다:  (SpecialBlockGachaPoolKey)\n",
        TakeLog());
}

TEST_F(Gacha, RecommendsMachinesForSomeTime) {
    const auto table = Parse<SpecialBlockGachaRecommendTable>(R"([
        {"RecommendKey":"Open","StartDate":"2024-01-01T00:00:00Z","RecommendMachineKey":["A"]},
        {"RecommendKey":"Now","StartDate":"2024-01-01T00:00:00Z","EndDate":"2024-02-01T00:00:00Z",
         "RecommendMachineKey":["B"]}])");
    const UtcTime february = ClockUtils::ParseDateTime("2024-02-01T00:00:00Z");
    // The row without an end is passed over, although it comes first and has already started. Once
    // the other one has expired, nothing is recommended.
    EXPECT_EQ(std::vector{SpecialBlockMachineKey("B")}, *table->TryGetRecommendMachineKeys(february));
    EXPECT_EQ(nullptr, table->TryGetRecommendMachineKeys(february.AddDays(1)));
}

}
