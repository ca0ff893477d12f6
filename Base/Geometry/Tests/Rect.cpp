/*
 * Checks rectangles made of a minimum and a size over several coordinate types. The far edges lie
 * outside, and a size below zero means an empty rectangle, as left by an overlap of distant ones.
 * Chunks and metres meet at 12 metres to the chunk.
 */
#include "Base/Geometry/Rect.h"

#include <gmock/gmock.h>

#include "Base/Geometry/RotationCW4.h"
#include "Engine/Core/Errors.h"

namespace Nimb::Base {

using testing::ElementsAre;

TEST(Rect, HoldsItsPointsWithoutTheFarEdges) {
    // The far edges are 2 + 4 = 6 and 3 + 5 = 8: Contains leaves them out and IsAdjacent takes
    // them in. The height of a Vector3 does not count.
    const CChunkRect rect({2, 3}, {4, 5});
    EXPECT_TRUE(rect.Contains(CChunk2(5, 7)));
    EXPECT_FALSE(rect.Contains(CChunk2(6, 7)));
    EXPECT_FALSE(rect.Contains(CChunk2(5, 8)));
    EXPECT_TRUE(rect.IsAdjacent(CChunk2(6, 8)));
    EXPECT_FALSE(rect.IsAdjacent(CChunk2(7, 8)));
    EXPECT_TRUE(rect.IsAdjacent(Vector2Int(72, 96)));
    EXPECT_TRUE(rect.Contains(Vector3(24, -9, 95.9f)));
    EXPECT_FALSE(rect.Contains(Vector3(72, 0, 36)));
    EXPECT_TRUE(rect.Contains(rect));
    EXPECT_FALSE(rect.Contains(rect.Expand(1)));
}

TEST(Rect, NeighboursAdjoinWithoutOverlap) {
    // Adjoining takes a shared stretch of edge, so the square at (4, 4), which meets this one at a
    // corner, does not adjoin.
    const GChunkRect rect({0, 0}, {4, 4});
    struct {
        GChunk2 min;
        bool overlaps, adjoins;
    } const cases[] = {{{3, 3}, true, true}, {{4, 0}, false, true}, {{4, 4}, false, false}, {{5, 0}, false, false}};
    for (const auto& [min, overlaps, adjoins] : cases) {
        EXPECT_EQ(overlaps, rect.Overlaps({min, {4, 4}})) << min.ToString();
        EXPECT_EQ(adjoins, rect.Adjoins({min, {4, 4}})) << min.ToString();
    }
}

TEST(Rect, Combine) {
    const FChunkRect left({0, 0}, {2, 2}), right({5, 0}, {2, 2});
    // From the larger minimum, 5, to the smaller end, 2, the size is -3: the gap.
    EXPECT_EQ(FChunkRect({5, 0}, {-3, 2}), left.GetOverlappingArea(right));
    EXPECT_TRUE(left.GetOverlappingArea(right).GetRotatedOrigin(RotationCW4::_0) == FChunk2(5, 0));
    EXPECT_EQ(FChunkRect({0, 0}, {7, 2}), FChunkRect::Union(right, left));
    EXPECT_EQ(CChunkRect({1, 1}, {3, 3}), CChunkRect({2, 2}, {1, 1}).Expand(1));
    const CChunk2 corners[] = {{3, 1}, {0, 5}, {2, 2}};
    EXPECT_EQ(CChunkRect({0, 1}, {3, 4}), CChunkRect::MinMax(corners));
    EXPECT_THROW(CChunkRect::MinMax(std::span<CChunk2>()), InvalidOperationException);
}

TEST(Rect, WalkTheirChunksAndEdges) {
    EXPECT_THAT(CChunkRect({10, 20}, {2, 2}).GetAllChunks(),
                ElementsAre(CChunk2(10, 20), CChunk2(11, 20), CChunk2(10, 21), CChunk2(11, 21)));
    EXPECT_THAT(GChunkRect({10, 20}, {2, 2}).IterateChunks(),
                ElementsAre(GChunk2(10, 20), GChunk2(10, 21), GChunk2(11, 20), GChunk2(11, 21)));
    // The points are corners of chunks, so X goes up to the far edge, 5 + 2 = 7.
    EXPECT_THAT(CChunkRect({5, 5}, {2, 1}).IterateEdgePoints(),
                ElementsAre(CChunk2(5, 5), CChunk2(7, 5), CChunk2(5, 6), CChunk2(7, 6), CChunk2(6, 5), CChunk2(6, 6)));
    EXPECT_TRUE(CChunkRect({0, 0}, {-3, 2}).GetAllChunks().empty());
}

TEST(Rect, FindsThePivotOfATurnedFootprint) {
    const UChunk2 size(2, 3);
    const CChunk2 pivot(10, 10);
    for (const auto rotation : {RotationCW4::_0, RotationCW4::_90, RotationCW4::_180, RotationCW4::_270}) {
        const CChunkRect rect(GetMinPosition(pivot, size, rotation), RotationCW4Utils::Transpose(size, rotation));
        EXPECT_EQ(pivot, rect.GetRotatedOrigin(rotation));
    }
    // At a quarter turn the pivot has the smallest X and the far Z, 1 + 3 = 4.
    EXPECT_EQ(CChunk2(1, 4), CChunkRect({1, 1}, {2, 3}).GetRotatedOrigin(RotationCW4::_90));
    EXPECT_THROW(CChunkRect().GetRotatedOrigin(static_cast<RotationCW4>(9)), ArgumentOutOfRangeException);
}

TEST(Rect, MetersGrowToChunks) {
    EXPECT_EQ(GChunkRect({-1, 0}, {3, 1}), GMeterRect({-1, 0}, {14, 12}).ToBoundingInChunk());
    // Half of -3 goes towards zero, to -1.
    EXPECT_EQ(GMeter2(2, -1), GMeterRect({0, 0}, {5, -3}).FlooredCenter());
    // The edges are rounded, halves to even, and the size is their difference: 0.5 to 3.5 becomes
    // 0 to 4, and 1.5 to 4.5 becomes 2 to 4.
    EXPECT_EQ(FMeterRect({0, 2}, {4, 2}), FMeterRect::Round({0.5f, 1.5f, 3, 3}));
    EXPECT_EQ("Min=(1, 2):FMeter2, Size=(3, 4):UMeter2", FMeterRect({1, 2}, {3, 4}).ToString());
    EXPECT_EQ("[(1, 2), (3, 4)]", GChunkRect({1, 2}, {3, 4}).ToString());
}

}
