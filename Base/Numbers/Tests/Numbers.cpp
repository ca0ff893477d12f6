/*
 * Pins down the edge cases of the number helpers with worked values, such as zero and negative
 * divisors, the direction of rounding, the ends of ranges and failing input.
 */
#include <gtest/gtest.h>

#include <array>
#include <limits>

#include "Base/Numbers/DataConverter.h"
#include "Base/Numbers/NumberText.h"
#include "Base/Numbers/RegexPatterns.h"
#include "Base/Numbers/Vectors.h"
#include "Engine/Core/Errors.h"

namespace Nimb::Base {

TEST(Arithmetic, RoundsAndWrapsAsTheRulesSay) {
    EXPECT_EQ(3, ModPositive(-1, 4));
    // 5 % -3 leaves 2, adding -3 gives -1, and the second remainder keeps it.
    EXPECT_EQ(-1, ModPositive(5, -3));
    EXPECT_EQ(7, ModPositive(7, 0));
    // The positive remainder is 1, so (-7 - 1) / 2 gives -4, while Floor below cuts -3.5 to -3 and
    // returns -6.
    EXPECT_EQ(-4, EuclideanDivide(-7, 2));
    EXPECT_EQ(-6, Floor(-7, 2));
    EXPECT_EQ(4, DivideCeil(7, 2));
    EXPECT_FALSE(IsOdd(-3) || IsEven(-3));
    EXPECT_EQ(0, IncRepeat(4, 5));
    EXPECT_EQ(4, DecRepeat(0, 5));
    // With a length of 0 the upper limit is tested first and gives 0 - 1, which is no valid index.
    EXPECT_EQ(-1, ClampIndex(10, 0));
    EXPECT_EQ((Division{0, 7}), Divide(7, 0));
    constexpr int least = std::numeric_limits<int>::min();
    EXPECT_EQ(least, Quotient(least, -1));
    // The divisor is 300 - 2 * 100, so 50 / 100 * 100 gives 50, where CalculateRatio01 would give
    // 0.25.
    EXPECT_EQ(50, CalculateRatio100(150, 100, 300));
    // -1 has all 32 bits set, and its highest bit alone is the smallest int.
    const std::pair<int, int> powers[] = {{0, 0}, {1, 1}, {5, 4}, {1023, 512}, {-1, least}};
    for (const auto& [value, expected] : powers) EXPECT_EQ(expected, FloorPow2(value)) << value;
}

TEST(NumberText, ShortensLargeNumbersDownwards) {
    const std::pair<std::int64_t, const char*> cases[] = {
        {-123456, "-123,456"}, {9999, "9,999"},   {10000, "10K"},     {12345, "12.3K"},
        {999999, "999.9K"},    {1250000, "1.2M"}, {2000000000, "2B"},
    };
    for (const auto& [value, expected] : cases) EXPECT_EQ(expected, ToStringWithSIUnit(value));
    EXPECT_EQ("05", ToTwoDigits(5));
    EXPECT_EQ("5", ToTwoDigitsWithoutLeadingZero(5));
    EXPECT_EQ("-1", ToStringSmallNumber(-1));
    EXPECT_THROW(ToTwoDigits(100), IndexOutOfRangeException);
    // 'a' lies 49 above '0', so 7 * 10 + 49 gives 119.
    EXPECT_EQ(119, ParseTwoDigits("7a"));
}

TEST(RegexPatterns, KnowTheLettersOfAllLanguages) {
    const std::string& pattern = RegexPatterns::UserNameWithSerialTagPatterns();
    EXPECT_TRUE(MatchesPattern("밀라123#012345", pattern));
    EXPECT_TRUE(MatchesPattern(std::string(20, 'a') + "#012345", pattern));
    // The mark for the start keeps the search from skipping the first letter and matching the
    // other 20.
    EXPECT_FALSE(MatchesPattern(std::string(21, 'a') + "#012345", pattern));
    EXPECT_FALSE(MatchesPattern("Mila#01234", pattern));
    EXPECT_FALSE(MatchesPattern("ab12", RegexPatterns::PlayCodePatterns));
    EXPECT_THROW(MatchesPattern("a", "["), ArgumentException);
}

TEST(DataConverter, PutsTheHighestByteFirst) {
    std::array<std::uint8_t, 6> bytes{};
    EXPECT_EQ(4, DataConverter::ToBytes(0x01020304, bytes, 1));
    EXPECT_EQ((std::array<std::uint8_t, 6>{0, 1, 2, 3, 4, 0}), bytes);
    EXPECT_EQ(0x01020304, DataConverter::IntFromBytes(bytes, 1));
    EXPECT_EQ(0x0203, DataConverter::ShortFromBytes(bytes, 2));
    // Four bytes from offset 3 would need seven, and there are six.
    EXPECT_THROW(DataConverter::IntFromBytes(bytes, 3), IndexOutOfRangeException);
    EXPECT_THROW(DataConverter::IntFromBytes(bytes, -1), IndexOutOfRangeException);
}

TEST(Vectors, LieOnTheGround) {
    EXPECT_EQ((Vector3{3, 0, 4}), X0Y(Vector2{3, 4}));
    EXPECT_EQ((Vector3{3, 9, 4}), XZY(Vector2{3, 4}, 9));
    EXPECT_EQ((Vector3Int{0, 2, 0}), Round({0.5f, 1.5f, -0.5f}));
    EXPECT_EQ((Vector2Int{-1, 1}), Floor(Vector2{-0.5f, 1.5f}));
    EXPECT_EQ(270, WrapDeg(-90));
    // The centre is (5, 5) and half the size is 5, which leaves 3 and 4 beyond the edges: 9 + 16.
    EXPECT_EQ(25, SqrDistance({0, 0, 10, 10}, {13, 14}));
    EXPECT_EQ(0.5f, ReferenceScale(Vector3{2, 1, 4}, 2, 2));
    // The allowance is about 1 at a million, but only about 1e-36 for the next pair.
    EXPECT_TRUE(Approximately(1'000'000.0f, 1'000'000.5f));
    EXPECT_FALSE(Approximately(0, 1e-30f));
    // Dividing by 1 leaves 0 whatever the hash is.
    EXPECT_EQ(0, GetRandomInt({5, 7}, 1, 3));
    EXPECT_EQ(GetRandomFullInt({5, 7}, 3), GetRandomFullInt({5, 7}, 3));
}

}
