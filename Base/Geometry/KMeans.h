#pragma once

#include <cstdint>
#include <span>
#include <utility>
#include <vector>

#include "Base/Geometry/Fwd.h"
#include "Engine/Core/Vector.h"

namespace Nimb::Base {

class KMeansClusterResult {
public:
    std::vector<Vector2Int> Points;
    std::vector<Vector2> Centroids;
    // The cluster of each point.
    std::vector<int> ClusterAssignData;

    KMeansClusterResult(std::vector<Vector2> centroids, std::vector<Vector2Int> points, std::vector<int> assignment)
        : Points(std::move(points)), Centroids(std::move(centroids)), ClusterAssignData(std::move(assignment)) {}
    KMeansClusterResult(std::vector<Vector2> centroids, std::vector<Vector2Int> points);

    int PointCount() const { return static_cast<int>(Points.size()); }
    int ClusterCount() const { return static_cast<int>(Centroids.size()); }
    void UpdateResult(int pointIndex, int clusterIndex);
    void UpdateCentroid(int clusterIndex, Vector2 centroid);
    // The point of each cluster that lies next to its centre, (0, 0) for a cluster without points.
    std::vector<Vector2Int> GetClosestPoints() const;
};

// Groups points around centres that move to the middle of their points until none moves by two metres or more. Works on
// the threads of the job pool and returns when it is done, with the same result on any number of them.
namespace KMeansJob {

// Starts from points that lie spread by their distance from zero, and leaves the list in that order. Throws an
// IndexOutOfRangeException without clusters or points.
KMeansClusterResult ClusterByInitDistance(std::vector<Vector2Int>& points, int clusterCount, int maxIterationCount);
// Starts from points drawn by chance. Throws an ArgumentException when that many cannot be drawn.
KMeansClusterResult ClusterByInitRandom(const std::vector<Vector2Int>& points, int clusterCount, std::uint32_t seed,
                                        int maxIterationCount);
KMeansClusterResult ClusterJob(std::vector<Vector2> initCentroids, std::span<const Vector2Int> points,
                               int maxIterationCount);

}

}
