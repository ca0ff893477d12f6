/*
 * Checks the pairs of ground coordinates, their three-axis forms with height, and the float pair
 * XZ. The asserts fix at compile time which kinds may be mixed; the tests then cover comparison,
 * rounding, division, printing and turning. Several operations that look alike round differently,
 * so the expected numbers are chosen around negatives and ties.
 */
#include "Base/Geometry/Ground.h"

#include <gtest/gtest.h>

#include <limits>

#include "Base/Geometry/Direction.h"
#include "Base/Geometry/RotationCW4.h"
#include "Engine/Core/Errors.h"

namespace Nimb::Base {

template <class Left, class Right>
concept Adds = requires(Left left, Right right) { left + right; };

static_assert(sizeof(UMeter3) == 12 && std::is_trivially_copyable_v<CChunk2>);
static_assert(!Adds<GMeter2, GMeter2> && !Adds<FChunk2, GChunk2> && Adds<UChunk2, CChunk2>);
static_assert(!std::is_convertible_v<FMeter2, UMeter2> && !std::is_constructible_v<UMeter2, GMeter2>);
static_assert(std::is_same_v<decltype(FMeter2() - FMeter2()), UMeter2>);
static_assert(std::is_same_v<decltype(CMeter2() - CMeter2()), CMeter2>);

TEST(Ground, PairsCompareByBothAxes) {
    EXPECT_TRUE(UMeter2(1, 5) <= UMeter2(2, 6));
    // Both axes have to satisfy the comparison, so (1, 5) and (2, 3) are unordered in both
    // directions. This is no order to sort by.
    EXPECT_FALSE(UMeter2(1, 5) <= UMeter2(2, 3));
    EXPECT_FALSE(UMeter2(2, 3) <= UMeter2(1, 5));
    EXPECT_FALSE(UChunk2(1, 5) < UChunk2(2, 5));
    EXPECT_EQ(CChunk2(1, 3), CChunk2::Min({1, 5}, {2, 3}));
}

TEST(Ground, SizesTellTheirShape) {
    const UChunk2 size(2, 3);
    EXPECT_EQ(UMeter2(24, 36), size.ToMeter());
    EXPECT_EQ(UMeter2(12, 18), size.Half());
    // This is the middle of the chunk at (2, 3), 2 * 12 + 6 and 3 * 12 + 6, not the middle of an
    // area of that size.
    EXPECT_EQ(UMeter2(30, 42), size.Center());
    EXPECT_EQ(UChunk(2), size.Short());
    EXPECT_EQ(UChunk(3), size.Long());
    EXPECT_EQ(Vector3(24, 1.5f, 36), size.ToUnit3F(1.5f));
    EXPECT_EQ("2x3", size.ToDisplayString());
}

TEST(Ground, MetersRoundToTheEvenChunk) {
    // 6 / 12 and 18 / 12 are ties and go to the even numbers 0 and 2.
    EXPECT_EQ(FChunk2(0, 0), FChunk2::Round(XZ(6, -6)));
    EXPECT_EQ(FChunk2(2, 1), FChunk2::Round(XZ(18, 17.9f)));
    EXPECT_EQ(FMeter2(2, 0), FMeter2::Round(2.5f, -0.5f));
    EXPECT_EQ(UMeter2(-1, 2), UMeter2::Floor({-0.1f, 9, 2.9f}));
    // Values too large for an int stop at its limit and NaN becomes 0, as a plain cast would be
    // undefined for both.
    EXPECT_EQ(FMeter2(std::numeric_limits<int>::max(), 0), FMeter2::Round(1e20f, std::nanf("")));
}

TEST(Ground, DivisionsRoundApart) {
    // The Euclidean division takes -3.5 down to -4, the operator cuts it to -3, and the containing
    // chunk of -1 is likewise cut to 0.
    EXPECT_EQ(UMeter2(-4, 3), UMeter2(-7, 7).EuclideanDivide(2));
    EXPECT_EQ(UMeter2(-3, 3), UMeter2(-7, 7) / 2);
    EXPECT_EQ(CChunk2(0, 1), CMeter2(-1, 13).GetContainingChunk());
}

TEST(Ground, PlacesPrintByKind) {
    EXPECT_EQ("(1, 2):UMeter2", UMeter2(1, 2).ToString());
    EXPECT_EQ("(1, 2):FMeter2", FMeter2(1, 2).ToString());
    EXPECT_EQ("(1, -2)", GChunk2(1, -2).ToString());
    EXPECT_EQ("1,2", CMeter2(1, 2).ToString());
    EXPECT_EQ("1X2", CChunk2(1, 2).ToDisplayString());
    EXPECT_EQ("(1.50, -0.25)", XZ(1.5f, -0.25f).ToString());
}

TEST(Ground, FootprintsTurnAboutTheirPivot) {
    // The pivot is a corner point, not a chunk. A quarter turn lays the width of 2 towards
    // negative z, 10 - 2 = 8; a half turn moves both axes, and three quarters move x by the depth
    // of 3.
    const std::pair<RotationCW4, CChunk2> cases[] = {{RotationCW4::_0, {10, 10}},
                                                     {RotationCW4::_90, {10, 8}},
                                                     {RotationCW4::_180, {8, 7}},
                                                     {RotationCW4::_270, {7, 10}}};
    for (const auto& [rotation, min] : cases) EXPECT_EQ(min, GetMinPosition(CChunk2(10, 10), {2, 3}, rotation));
    EXPECT_THROW(GetMinPosition(FChunk2(), {2, 3}, static_cast<RotationCW4>(4)), ArgumentOutOfRangeException);
}

TEST(Ground, NeighboursLieInTheirDirection) {
    EXPECT_EQ(CChunk2(1, 3), CChunk2(1, 2).Translate(Dir2::Forward));
    EXPECT_EQ(FChunk2(0, 2), FChunk2(1, 2).GetAdjacent(Dir2::Left));
    EXPECT_THROW(UChunk2().GetAdjacent(static_cast<Dir2>(4)), ArgumentOutOfRangeException);
    EXPECT_EQ(5, GChunk2(1, 1).GetManhattanDistance({-2, 3}));
}

TEST(Ground, HeightComesLast) {
    // The y of the vector is the height and moves to the end; adding a ground pair leaves it
    // alone, and To3 starts it at 0.
    const UMeter3 v(Vector3Int(1, 2, 3));
    EXPECT_EQ("(1, 3, 2)", v.ToString());
    EXPECT_EQ(Vector3Int(1, 2, 3), v.ToUnit());
    EXPECT_EQ(UMeter3(2, 4, 2), v + UMeter2(1, 1));
    EXPECT_EQ(GMeter3(11, 13, 2), GMeter2(10, 10).To3() + v);
}

TEST(XZ, ShortVectorsHaveNoDirection) {
    // Below a small length the result is zero, which avoids blowing up noise into a direction.
    EXPECT_EQ(XZ::Zero, XZ(0.000001f, 0).Normalize());
    EXPECT_TRUE(XZ(3, 4).Normalize().Approximately({0.6f, 0.8f}, 1e-6f));
}

TEST(XZ, SnapsTowardsZeroFromWholeMeters) {
    // 7.2 is first rounded to 7 and then cut to 4, while 7.5 becomes 8 and stays there.
    EXPECT_EQ(XZ(4, -4), XZ(7.2f, -7.2f).Snap(4));
    EXPECT_EQ(XZ(8, 0), XZ(7.5f, 3).Snap(4));
}

TEST(XZ, IsFoundAgainWhateverItHolds) {
    // Two different NaNs, and 0 and -0, count as equal here. Their hashes must then agree too, or
    // a key could not be found again in a hash table.
    const XZ broken(std::nanf(""), 0), other(std::nanf("1"), -0.0f);
    EXPECT_EQ(broken, other);
    EXPECT_EQ(std::hash<XZ>{}(broken), std::hash<XZ>{}(other));
}

}
