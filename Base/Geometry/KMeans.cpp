/*
 * Groups integer points around centres by repeating two steps: each point goes to its nearest
 * centre, then each centre moves to the mean of its points. The two ClusterBy functions differ in
 * how they pick the starting centres, and both pass them to ClusterJob, which runs the loop. In a
 * round, AssignPoints splits the points into batches on the job pool; the batches write the
 * assignment point by point and add their sums to one shared list under a mutex.
 */
#include "Base/Geometry/KMeans.h"

#include <algorithm>
#include <cmath>
#include <limits>
#include <mutex>

#include "Engine/Core/Errors.h"
#include "Engine/Jobs/JobPool.h"

namespace Nimb::Base {

namespace {

constexpr float Tolerance = 2;
// Large enough for the sums of a batch to cost little beside its points.
constexpr int PointsPerBatch = 1024;

Vector2 ToFloat(Vector2Int point) { return {static_cast<float>(point.x), static_cast<float>(point.y)}; }

// Whole numbers, so that the order in which the threads add theirs does not matter.
struct Sum {
    std::int64_t X = 0;
    std::int64_t Z = 0;
    std::int64_t Count = 0;

    void Add(const Sum& other) {
        X += other.X;
        Z += other.Z;
        Count += other.Count;
    }
    // Needs a Count above zero, which KMeansClusterCalcNextNewCentroid checks first. The division
    // is done in float and keeps fractions: sums of 9 and 4 over 2 points give (4.5, 2).
    Vector2 Middle() const {
        const auto count = static_cast<float>(Count);
        return {static_cast<float>(X) / count, static_cast<float>(Z) / count};
    }
};

// Gives each point the cluster with the nearest centre, and counts up what the clusters hold.
struct KMeansClusterAssignPointJob {
    std::span<const Vector2Int> Points;
    std::span<const Vector2> Centroids;
    std::span<int> ClusterAssignData;
    std::vector<Sum>& Sums;
    std::mutex& SumsLock;

    void operator()(int begin, int end) const {
        // Each batch adds up privately, so the lock is taken once per batch and not once per
        // point.
        std::vector<Sum> own(Centroids.size());
        for (auto i = static_cast<std::size_t>(begin); i < static_cast<std::size_t>(end); ++i) {
            ClusterAssignData[i] = FindNearest(ToFloat(Points[i]));
            own[static_cast<std::size_t>(ClusterAssignData[i])].Add({Points[i].x, Points[i].y, 1});
        }
        const std::lock_guard lock(SumsLock);
        for (std::size_t i = 0; i < own.size(); ++i) Sums[i].Add(own[i]);
    }

    // The comparison is strict, so a tie goes to the lower index: (5, 0) between centres at (0, 0)
    // and (10, 0) gets cluster 0.
    int FindNearest(Vector2 point) const {
        int best = 0;
        float bestDistance = std::numeric_limits<float>::max();
        for (int i = 0; i < static_cast<int>(Centroids.size()); ++i) {
            const float distance = Distance(point, Centroids[static_cast<std::size_t>(i)]);
            if (distance >= bestDistance) continue;
            best = i;
            bestDistance = distance;
        }
        return best;
    }
};

std::vector<Sum> AssignPoints(std::span<const Vector2Int> points, std::span<const Vector2> centroids,
                              std::span<int> assignment) {
    std::vector<Sum> sums(centroids.size());
    std::mutex lock;
    const KMeansClusterAssignPointJob job{points, centroids, assignment, sums, lock};
    // The job refers to the local sums and lock, so it must be complete before this function reads
    // the sums and returns.
    JobPool::Shared().Schedule(static_cast<int>(points.size()), PointsPerBatch, job).Complete();
    return sums;
}

// A centre that lost all its points stays where it is.
std::vector<Vector2> KMeansClusterCalcNextNewCentroid(std::span<const Vector2> centroids, std::span<const Sum> sums) {
    std::vector<Vector2> moved(centroids.begin(), centroids.end());
    for (std::size_t i = 0; i < moved.size(); ++i) {
        if (sums[i].Count > 0) moved[i] = sums[i].Middle();
    }
    return moved;
}

bool IsSettled(Vector2 from, Vector2 to) {
    return std::abs(to.x - from.x) < Tolerance && std::abs(to.y - from.y) < Tolerance;
}

// A xorshift step: 1 leads to 270369, and only 0 leads to 0. In the last line the shift binds
// tighter than the xor.
std::uint32_t NextRandom(std::uint32_t state) {
    state ^= state << 13;
    state ^= state >> 17;
    return state ^ state << 5;
}

}

// Puts all points in cluster 0 until UpdateResult says otherwise. Points is declared before
// ClusterAssignData and so is filled first; the size is read from the member, not from the
// parameter that was moved from.
KMeansClusterResult::KMeansClusterResult(std::vector<Vector2> centroids, std::vector<Vector2Int> points)
    : Points(std::move(points)), Centroids(std::move(centroids)), ClusterAssignData(Points.size()) {}

void KMeansClusterResult::UpdateResult(int pointIndex, int clusterIndex) {
    // A negative index turns into a huge unsigned one, so at() throws for it as well.
    ClusterAssignData.at(static_cast<std::size_t>(pointIndex)) = clusterIndex;
}
void KMeansClusterResult::UpdateCentroid(int clusterIndex, Vector2 centroid) {
    Centroids.at(static_cast<std::size_t>(clusterIndex)) = centroid;
}

std::vector<Vector2Int> KMeansClusterResult::GetClosestPoints() const {
    std::vector<Vector2Int> closest(Centroids.size());
    std::vector<float> distances(Centroids.size(), std::numeric_limits<float>::max());
    for (std::size_t i = 0; i < Points.size(); ++i) {
        const auto cluster = static_cast<std::size_t>(ClusterAssignData[i]);
        // The checked access comes first and so also covers the unchecked ones below, as distances
        // and closest are as long as Centroids.
        const float distance = Distance(ToFloat(Points[i]), Centroids.at(cluster));
        if (distance >= distances[cluster]) continue;
        distances[cluster] = distance;
        closest[cluster] = Points[i];
    }
    return closest;
}

KMeansClusterResult KMeansJob::ClusterByInitDistance(std::vector<Vector2Int>& points, int clusterCount,
                                                     int maxIterationCount) {
    if (clusterCount < 1 || points.empty()) throw IndexOutOfRangeException("There is nothing to cluster.");
    // The squared distance fits an int as long as neither coordinate is beyond 32767 in size.
    // Points at equal distance keep their order, so the same list gives the same start.
    std::ranges::stable_sort(points, {}, [](Vector2Int point) { return point.x * point.x + point.y * point.y; });
    const auto count = static_cast<std::size_t>(clusterCount);
    std::vector<Vector2> centroids(count);
    // Divides before it multiplies: 10 points and 3 clusters give a stride of 3 and the indexes 0,
    // 3 and 6. With more clusters than points the stride is 0 and these all begin at the first
    // point.
    for (std::size_t i = 0; i < count; ++i) centroids[i] = ToFloat(points[points.size() / count * i]);
    // The last centre begins at the farthest point instead, index 9 in that example.
    centroids.back() = ToFloat(points.back());
    return ClusterJob(std::move(centroids), points, maxIterationCount);
}

KMeansClusterResult KMeansJob::ClusterByInitRandom(const std::vector<Vector2Int>& points, int clusterCount,
                                                   std::uint32_t seed, int maxIterationCount) {
    const auto count = static_cast<std::size_t>(std::max(clusterCount, 0));
    // The generator never leaves zero.
    if (count > points.size() || (seed == 0 && count > 1)) throw ArgumentException("Not enough points can be drawn.");
    std::vector<std::size_t> chosen;
    std::vector<Vector2> centroids;
    for (std::uint32_t state = NextRandom(seed); chosen.size() < count; state = NextRandom(state)) {
        // Scales the 32 bits of the state to the range below the point count: half of the range,
        // 0x80000000, gives index 5 of 10. The product needs 64 bits.
        const std::size_t index = std::uint64_t{state} * points.size() >> 32;
        // An index drawn twice is drawn again, which can end only because count is no larger than
        // the number of points. Two different indexes may still hold equal points.
        if (std::ranges::find(chosen, index) != chosen.end()) continue;
        chosen.push_back(index);
        centroids.push_back(ToFloat(points[index]));
    }
    return ClusterJob(std::move(centroids), points, maxIterationCount);
}

KMeansClusterResult KMeansJob::ClusterJob(std::vector<Vector2> initCentroids, std::span<const Vector2Int> points,
                                          int maxIterationCount) {
    std::vector<Vector2> centroids = std::move(initCentroids);
    std::vector<int> assignment(points.size());
    for (int i = 0; i < maxIterationCount; ++i) {
        const std::vector<Sum> sums = AssignPoints(points, centroids, assignment);
        std::vector<Vector2> moved = KMeansClusterCalcNextNewCentroid(centroids, sums);
        // Leaves before the moved centres are taken over, so the assignment fits the centres
        // returned. When the iterations run out instead, the centres have moved once more since
        // the last assignment.
        if (std::ranges::equal(centroids, moved, IsSettled)) break;
        centroids = std::move(moved);
    }
    return {std::move(centroids), {points.begin(), points.end()}, std::move(assignment)};
}

}
