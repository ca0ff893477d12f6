/*
 * Pins down hulls, rasterized lines, the heap, path search and clustering with small inputs whose
 * results can be worked out by hand. Many expectations fix an order or a choice between equals,
 * not only a set of values, so a change that is merely equivalent in geometry can fail here. Two
 * helpers wrap the hull and the path search so that cases can be compared as plain vectors.
 */
#include <gmock/gmock.h>

#include <random>

#include "Base/Geometry/AStar.h"
#include "Base/Geometry/ConvexHull.h"
#include "Base/Geometry/KMeans.h"
#include "Base/Geometry/LineRasterizer.h"
#include "Base/Geometry/NativeMinHeap.h"
#include "Engine/Core/Errors.h"
#include "Engine/Jobs/JobPool.h"

namespace Nimb::Base {

using testing::ElementsAre;

// Takes the points as a copy, so the constant cases stay as they are, and copies the circular list
// into a vector for comparing.
std::vector<Vector2> Hull(std::vector<Vector2> points) {
    ConvexHull::CircularList<Vector2> hull;
    ConvexHull::ComputeConvexHull(points, hull, false);
    return {hull.begin(), hull.end()};
}

// Each hull begins at (0, 0) where that point exists and goes up first. Points inside are dropped,
// and so is (1, 0) between (0, 0) and (2, 0). One point alone gives no hull, two equal points give
// both, and no points at all throw.
TEST(ConvexHull, RunsClockwiseWithoutInnerPoints) {
    const struct {
        std::vector<Vector2> points, hull;
    } cases[] = {
        {{{0, 0}, {1, 0}, {1, 1}, {0, 1}}, {{0, 0}, {0, 1}, {1, 1}, {1, 0}}},
        {{{0, 0}, {2, 0}, {1, 1}, {1, 3}, {0, 2}, {2, 2}}, {{0, 0}, {0, 2}, {1, 3}, {2, 2}, {2, 0}}},
        {{{0, 0}, {1, 0}, {2, 0}}, {{0, 0}, {2, 0}}},
        {{{1, 2}}, {}},
        {{{1, 2}, {1, 2}}, {{1, 2}, {1, 2}}},
    };
    for (const auto& [points, hull] : cases) EXPECT_EQ(hull, Hull(points));
    EXPECT_THROW(Hull({}), IndexOutOfRangeException);
}

// The first two cases are one line in both directions and expect the same squares in the same
// order. That line reaches height 1 just at x = 2, so it passes through a corner; (1, 1) is still
// visited, as each step changes only one axis. Negative coordinates go down, so -1.5 lies in
// square -2.
TEST(LineRasterizer, VisitsTheSquaresOfALine) {
    const struct {
        Vector2 a, b;
        std::vector<Vector2Int> squares;
    } cases[] = {
        {{0.5f, 0.5f}, {3.5f, 1.5f}, {{0, 0}, {1, 0}, {1, 1}, {2, 1}, {3, 1}}},
        {{3.5f, 1.5f}, {0.5f, 0.5f}, {{0, 0}, {1, 0}, {1, 1}, {2, 1}, {3, 1}}},
        {{0.5f, 0.5f}, {1.5f, 3.5f}, {{0, 0}, {0, 1}, {1, 1}, {1, 2}, {1, 3}}},
        {{0.5f, 0.5f}, {2.5f, 2.5f}, {{0, 0}, {0, 1}, {1, 1}, {1, 2}, {2, 2}}},
        {{0, 0}, {3, 0}, {{0, 0}, {1, 0}, {2, 0}, {3, 0}}},
        {{-1.5f, 0.5f}, {1.5f, -0.5f}, {{-2, 0}, {-1, 0}, {-1, -1}, {0, -1}, {1, -1}}},
        {{0.2f, 0.9f}, {0.8f, 1.3f}, {{0, 0}}},
    };
    for (const auto& [a, b, squares] : cases) {
        // The entry put in beforehand shows that Rasterize appends to the list and does not clear
        // it.
        std::vector<Vector2Int> result{{7, 8}};
        LineRasterizer::Rasterize(a, b, result);
        EXPECT_EQ(Vector2Int(7, 8), result.front());
        EXPECT_EQ(squares, std::vector(result.begin() + 1, result.end()));
    }
}

// Pop gives the number of the push, counted from 0. The costs 5, 3, 5, 1 therefore come out as 3,
// 1, 0, 2, with the earlier 5 first. Four pushes into a capacity of 1 also make the heap grow.
TEST(NativeMinHeap, GivesTheOlderOfTwoEquals) {
    NativeMinHeap heap(1, Allocator::Temp);
    for (const float cost : {5.0f, 3.0f, 5.0f, 1.0f}) heap.Push({{}, cost});
    std::vector<int> order;
    while (heap.HasNext()) order.push_back(heap.Pop());
    EXPECT_THAT(order, ElementsAre(3, 1, 0, 2));
    // Popped entries still count, so this is the number of pushes and not of what is left.
    EXPECT_EQ(4, heap.Count());
    EXPECT_THROW(NativeMinHeap(1, Allocator::None), ArgumentException);
    EXPECT_THROW(NativeMinHeap(-1, Allocator::Temp), ArgumentOutOfRangeException);
    EXPECT_THROW(NativeMinHeap(INT32_MAX, Allocator::Temp), ArgumentOutOfRangeException);
}

// Start and goal are added as inner spots besides those of the chunks, so the search can begin and
// end away from the chunk's own spots.
std::vector<CMeter2> SearchPath(std::initializer_list<CChunk2> chunks, const CMeter2& start, const CMeter2& goal) {
    WalkableSpots spots;
    for (const CChunk2& chunk : chunks) AStarUtils::AddChunkSpot(spots.Edges, spots.Centers, chunk);
    AStarUtils::AddInnerSpot(spots.Inners, start);
    AStarUtils::AddInnerSpot(spots.Inners, goal);
    return AStarJob::SearchPath(start, goal, spots);
}

// Even within one chunk the path takes a spot between start and goal, here the corner (12, 12).
// Equal ends give the same spot twice, and chunks that do not touch give an empty path instead of
// an exception.
TEST(AStar, KeepsToWalkableChunks) {
    EXPECT_THAT(SearchPath({{0, 0}}, {2, 3}, {9, 9}), ElementsAre(CMeter2(2, 3), CMeter2(12, 12), CMeter2(9, 9)));
    EXPECT_THAT(SearchPath({{0, 0}}, {2, 3}, {2, 3}), ElementsAre(CMeter2(2, 3), CMeter2(2, 3)));
    EXPECT_THAT(SearchPath({{0, 0}, {5, 5}}, {2, 3}, {65, 65}), ElementsAre());
    // Around the missing chunks of a bend, which a straight line would cross.
    const auto path = SearchPath({{0, 0}, {0, 1}, {0, 2}, {1, 2}, {2, 2}}, {1, 1}, {35, 35});
    ASSERT_GT(path.size(), 3u);
    // Chunks are 12 metres wide, so the first column ends at X 12 and the third row begins at Z
    // 24. A spot outside both would lie in a missing chunk.
    for (const CMeter2& spot : path) EXPECT_TRUE(spot.X <= CMeter(12) || spot.Z >= CMeter(24)) << spot.ToString();
}

// Both 24 and 36 are multiples of 12, so the first spot is a corner and is left out. The second is
// on the grid along X only and stays.
TEST(AStar, InnerSpotsAreNoCorners) {
    SpotSet inners;
    AStarUtils::AddInnerSpot(inners, {24, 36});
    AStarUtils::AddInnerSpot(inners, {24, 30});
    EXPECT_THAT(inners, ElementsAre(CMeter2(24, 30)));
}

// The four points near the origin average to (10 / 4, 12 / 4) = (2.5, 3). The assignments follow
// the points by distance and not as listed, or the last one would be 0. Both points of the second
// cluster are equally near its centre, and the first is taken.
TEST(KMeans, SettlesBetweenItsPoints) {
    std::vector<Vector2Int> points{{0, 0}, {10, 0}, {0, 11}, {20, 20}, {21, 20}, {0, 1}};
    const KMeansClusterResult result = KMeansJob::ClusterByInitDistance(points, 2, 100);
    EXPECT_THAT(result.Centroids, ElementsAre(Vector2(2.5f, 3), Vector2(20.5f, 20)));
    EXPECT_THAT(result.ClusterAssignData, ElementsAre(0, 0, 0, 0, 1, 1));
    EXPECT_THAT(result.GetClosestPoints(), ElementsAre(Vector2Int(0, 1), Vector2Int(20, 20)));
    // With no rounds the starting centre comes back unchanged, here the farthest point.
    EXPECT_THAT(KMeansJob::ClusterByInitDistance(points, 1, 0).Centroids, ElementsAre(Vector2(21, 20)));
    EXPECT_THROW(KMeansJob::ClusterByInitDistance(points, 0, 1), IndexOutOfRangeException);
}

// Three of the four points coincide, so cluster 1 gets none of them. It must still report a
// closest point and must not disturb the numbers of the others.
TEST(KMeans, EmptyClustersLeaveTheOthersAlone) {
    std::vector<Vector2Int> points{{0, 0}, {0, 0}, {0, 0}, {50, 50}};
    const KMeansClusterResult result = KMeansJob::ClusterByInitDistance(points, 3, 100);
    EXPECT_THAT(result.ClusterAssignData, ElementsAre(0, 0, 0, 2));
    EXPECT_EQ(Vector2Int(0, 0), result.GetClosestPoints()[1]);
}

// Three clusters from three points is the limit; a fourth would have no point to start from. A
// third argument of 0 is refused too.
TEST(KMeans, DrawsOnlyWhatThereIs) {
    const std::vector<Vector2Int> points{{0, 0}, {9, 0}, {0, 9}};
    EXPECT_EQ(3, KMeansJob::ClusterByInitRandom(points, 3, 1, 10).ClusterCount());
    EXPECT_THROW(KMeansJob::ClusterByInitRandom(points, 4, 1, 10), ArgumentException);
    EXPECT_THROW(KMeansJob::ClusterByInitRandom(points, 2, 0, 10), ArgumentException);
}

TEST(KMeans, IsTheSameOnAnyNumberOfThreads) {
    // The standard fixes the output of mt19937 for a given seed, so the points are the same on
    // each platform.
    std::mt19937 random(5);
    std::vector<Vector2Int> points(20000);
    for (Vector2Int& point : points) point = {static_cast<int>(random() % 1152), static_cast<int>(random() % 1152)};
    // The pool is shared with other code in the process, so its thread count is kept and put back
    // before the comparisons.
    const int threadCount = JobPool::Shared().ThreadCount();
    JobPool::Shared().SetThreadCount(0);
    const KMeansClusterResult alone = KMeansJob::ClusterByInitRandom(points, 12, 7, 20);
    JobPool::Shared().SetThreadCount(4);
    const KMeansClusterResult together = KMeansJob::ClusterByInitRandom(points, 12, 7, 20);
    JobPool::Shared().SetThreadCount(threadCount);
    // Adding floats in another order can change the result, so the way the work is divided must
    // not depend on the number of threads.
    EXPECT_EQ(alone.Centroids, together.Centroids);
    EXPECT_EQ(alone.ClusterAssignData, together.ClusterAssignData);
}

}
