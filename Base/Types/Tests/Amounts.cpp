/*
 * Checks the arithmetic, comparison and text forms of amounts, including split currencies and
 * division at its edges.
 */
#include "Base/Types/Amounts.h"

#include <gtest/gtest.h>

namespace Nimb::Base {

TEST(Amounts, KeepFreeAndPaidPartsApart) {
    const CrystalAmount owned(7, 5);
    EXPECT_EQ("Free=7, Paid=5, Total=12", owned.ToString());
    // Each part is subtracted by itself: free 7 - 10 = -3, and paid stays 5 instead of covering
    // the gap.
    EXPECT_EQ(CrystalAmount(-3, 5), owned - CrystalAmount(10, 0));
    // Against an unsplit amount the total counts, 7 + 5 = 12.
    EXPECT_TRUE(owned >= Crystal(12));
    EXPECT_FALSE(owned > Crystal(12));
    EXPECT_EQ(Crystal::Zero, Crystal(12) - owned);
    EXPECT_EQ(Crystal(2), owned - Crystal(10));
}

TEST(Amounts, SumUpPairsOfUnsplitCurrencies) {
    EXPECT_EQ(BlockMileage(7), BlockMileage(LongPair(3, 4)));
    EXPECT_EQ(LongPair(7, 0), BlockMileage(7).GetPairValue());
}

TEST(Amounts, DivideExperience) {
    EXPECT_EQ(CreatorExp(3), CreatorExp(7) / 2);
    EXPECT_EQ(CreatorExp(-3), CreatorExp(7) / -2);
    EXPECT_EQ(CreatorExp(0), CreatorExp(7) / 0);
    // The true quotient, 2^63, doesn't fit in 64 bits.
    EXPECT_EQ(CreatorExp(INT64_MIN), CreatorExp(INT64_MIN) / -1);
}

TEST(Amounts, KnowTheTopLevelOfPerkPipos) {
    EXPECT_TRUE(Level(5).IsMaxLevel());
    EXPECT_FALSE(Level(6).IsMaxLevel());
    EXPECT_EQ("LV.3(MAX)", Level(3).ToStringWithUnitAndMax());
    EXPECT_EQ("-1,234,567", Crystal(-1'234'567).ToStringInCommaStyle());
}

}
