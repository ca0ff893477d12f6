/*
 * Checks three small value types: prices that convert to a currency, a currency that regrows with
 * time, and a number that keeps its fraction. The cases sit at the edges, such as a foreign
 * currency, a zero period, times before the start, and floats that don't fit an integer.
 */
#include <gtest/gtest.h>

#include <limits>

#include "Base/Records/LongAndFraction.h"
#include "Base/Records/Price.h"
#include "Base/Records/RegenCurrencyState.h"
#include "Engine/Records/Json.h"

namespace Nimb::Base {

TEST(Price, IsReadInItsOwnCurrency) {
    const Price price = Crystal(30);
    EXPECT_EQ(Crystal(30), price.ToCrystal());
    EXPECT_EQ(GreenEssence(0), price.ToGreenEssence());
    // The type must match exactly: free crystals are not counted as Crystal, so the amount is 0
    // and not 30.
    EXPECT_EQ(Crystal(0), Price(ItemCurrencyType::FreeCrystal, 30).ToCrystal());
    EXPECT_EQ("[\"Currency:1\", 100]", Price(GreenEssence(100)).ToString());
    EXPECT_EQ(price, Json::Read<Price>(R"({"Type":{"Type":1,"Value":4},"Amount":30})"));
}

TEST(RegenCurrencyState, GrowsByThePeriodUpToItsMaximum) {
    // Starts with 2 of 5 and gains one every 60 seconds; the times are in milliseconds.
    const RegenCurrencyState start{UtcTime(0), Seconds(60), 2, 5};
    struct {
        std::int64_t Time;
        int Count;
        std::int64_t UpdateTime;
    } const cases[] = {{-1, 2, 0}, {0, 2, 0}, {59'999, 2, 0}, {150'000, 4, 120'000}, {600'000, 5, 600'000}};
    for (const auto& [time, count, updateTime] : cases) {
        RegenCurrencyState state = start;
        EXPECT_EQ(count, state.Calculate(UtcTime(time)));
        state.Update(UtcTime(time));
        EXPECT_EQ(count, state.Remain);
        EXPECT_EQ(UtcTime(updateTime), state.LastUpdateTime);
    }
    // Three are missing, so it takes 3 * 60'000. A count already reached gives the last update
    // time.
    EXPECT_EQ(UtcTime(180'000), start.CalculateTimeToHaveTargetCount(5));
    EXPECT_EQ(UtcTime(0), start.CalculateTimeToHaveTargetCount(2));
    // A period of zero adds nothing and must not be divided by.
    EXPECT_EQ(2, (RegenCurrencyState{UtcTime(0), Seconds(0), 2, 5}.Calculate(UtcTime(9))));
}

TEST(LongAndFraction, SumsUpFractions) {
    // The sum is 3.25: the cast cuts it to 3, Ceil gives 4, and comparisons see the fraction.
    const LongAndFraction sum = LongAndFraction(2.75F) + 0.5F;
    EXPECT_EQ(3, static_cast<std::int64_t>(sum));
    EXPECT_EQ(4, sum.Ceil());
    EXPECT_TRUE(sum > 3 && !(sum > 4) && sum <= 4 && !(sum <= 3));
    // The cast cuts towards zero, so -0.5 becomes 0 although it still compares as less than 0.
    EXPECT_TRUE(LongAndFraction(-0.5F) < 0 && static_cast<std::int64_t>(LongAndFraction(-0.5F)) == 0);
    EXPECT_EQ(-2, LongAndFraction(-2.5F).Ceil());
    // NaN becomes 0 and a number that is too large stops at the greatest integer.
    EXPECT_EQ(0, LongAndFraction(std::numeric_limits<float>::quiet_NaN()).Ceil());
    EXPECT_EQ(INT64_MAX, LongAndFraction(1e30F).Ceil());
}

}
