/*
 * Checks one-axis lengths, first at compile time for layout, forbidden mixes and result types,
 * then at run time for rounding, scaling and division. Two places subtract to an offset, an offset
 * moves a place, and twelve meters make a chunk.
 */
#include "Base/Geometry/Axis.h"

#include <gtest/gtest.h>

#include <limits>

namespace Nimb::Base {

// An operator that does not compile makes this false instead of stopping the build, so the asserts
// can check that a sum is forbidden.
template <class Left, class Right>
concept Adds = requires(Left left, Right right) { left + right; };

static_assert(sizeof(FChunk) == sizeof(int) && std::is_trivially_copyable_v<FChunk>);
static_assert(!Adds<GMeter, GMeter> && !Adds<GMeter, FMeter> && !Adds<UChunk, int>);
static_assert(!std::is_convertible_v<FMeter, UMeter> && !std::is_constructible_v<UMeter, GMeter>);
static_assert(!std::equality_comparable_with<GChunk, CChunk>);
static_assert(std::is_same_v<decltype(GMeter() - GMeter()), UMeter>);
static_assert(std::is_same_v<decltype(GMeter() + UChunk()), GMeter>);

TEST(Axis, MetersRoundToChunks) {
    // Plain int division would give -1 for the floor of -13 / 12, where -2 is expected; the
    // smallest int shows that rounding must not overflow on the way.
    struct {
        int meters, floor, ceiling;
    } const cases[] = {{-1, -1, 0},
                       {0, 0, 0},
                       {12, 1, 1},
                       {13, 1, 2},
                       {-12, -1, -1},
                       {-13, -2, -1},
                       {std::numeric_limits<int>::min(), -178956971, -178956970}};
    for (const auto& [meters, floor, ceiling] : cases) {
        EXPECT_EQ(UChunk(floor), UMeter(meters).FloorToChunk()) << meters;
        EXPECT_EQ(GChunk(ceiling), GMeter(meters).CeilingToChunk()) << meters;
    }
}

TEST(Axis, ChunksGrowToMeters) {
    EXPECT_EQ(36, UChunk(3).ToUnit());
    EXPECT_EQ(UMeter(18), UChunk(3).Half());
    EXPECT_EQ(GMeter(25), GChunk(1).ToMeter() + UMeter(13));
    EXPECT_EQ(UChunk(6), UChunk(2) * UChunk(3));
    EXPECT_EQ("-12", FChunk(-1).ToMeter().ToString());
}

TEST(Axis, OffsetsDivideTowardsZero) {
    EXPECT_EQ(UMeter(-3), UMeter(-7) / 2);
    // A zero divisor gives 0, and the smallest int divided by -1 stays as it is, because its
    // positive counterpart does not fit an int.
    EXPECT_EQ(UMeter(0), UMeter(5) / 0);
    constexpr int smallest = std::numeric_limits<int>::min();
    EXPECT_EQ(UMeter(smallest), UMeter(smallest) / -1);
    EXPECT_EQ(UHalfMeter(3), UHalfMeter::FromUnitByFloor(1.7f));
    // -1.7 meters are -3.4 half meters, which are cut towards zero to -3, not lowered to -4.
    EXPECT_EQ(UHalfMeter(-3), UHalfMeter::FromUnitByFloor(-1.7f));
}

}
