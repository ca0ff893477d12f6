/*
 * Finds a way over walkable spots in two stages. SearchPath first has the spots turned into a map
 * of weighted steps, with one job each for chunk corners, chunk centres and inner spots.
 * FindPathJob then runs an A* search over that map and queues the way backwards from the goal, and
 * SearchPath turns it round. The map must be complete before the search reads it. Start and goal
 * must already be among the spots, since steps are made only for those.
 */
#include "Base/Geometry/AStar.h"

#include <array>
#include <cmath>
#include <cstdlib>
#include <span>

#include "Base/Geometry/NativeMinHeap.h"
#include "Engine/Jobs/JobPool.h"
#include "Engine/Jobs/NativeHashMap.h"

namespace Nimb::Base {

namespace {

// Weights are whole metres, so half a diagonal, about 8.49, counts as 8.
constexpr int ChunkWeight = 12;
// Half a diagonal of a chunk.
constexpr int DiagonalWeight = 8;
constexpr int SpotsPerBatch = 32;
// Bounds the steps a job adds for each spot it handles: 4 straight and 4 diagonal ones for a
// corner, or 4 corners both ways for the other spots. The capacity of the map rests on this, so a
// job that adds more must raise it.
constexpr int MostEdgesOfSpot = 8;

constexpr std::array<UMeter2, 4> ChunkNeighborOffsets{{{12, 0}, {-12, 0}, {0, 12}, {0, -12}}};
constexpr std::array<UMeter2, 4> ChunkNeighborOffsetHalfDiagonals{{{6, 6}, {-6, 6}, {-6, -6}, {6, -6}}};
constexpr std::array<UMeter2, 4> ChunkEdgePosOffsets{{{0, 0}, {12, 0}, {0, 12}, {12, 12}}};

// The steps away from some spots, by the spots.
using EdgeList = std::vector<std::pair<CMeter2, Edge>>;

void AddBothWays(EdgeList& edges, const CMeter2& a, const CMeter2& b, int weight) {
    edges.push_back({a, {weight, b}});
    edges.push_back({b, {weight, a}});
}

// Each spot adds the steps away from it; those back are added by its neighbours.
struct CreateEdgeForChunkEdgeSpotJob {
    const SpotSet& EdgeSpots;

    void Execute(const CMeter2& spot, EdgeList& edges) const {
        std::array<bool, 4> isPresent{};
        for (std::size_t i = 0; i < 4; ++i) {
            const CMeter2 neighbor = spot + ChunkNeighborOffsets[i];
            isPresent[i] = EdgeSpots.contains(neighbor);
            if (isPresent[i]) edges.push_back({spot, {ChunkWeight, neighbor}});
        }
        for (std::size_t i = 0; i < 4; ++i) {
            const CMeter2 neighbor = spot + ChunkNeighborOffsetHalfDiagonals[i] * 2;
            const bool isOpen = isPresent[i] && isPresent[(i + 1) % 4];
            if (isOpen && EdgeSpots.contains(neighbor)) edges.push_back({spot, {DiagonalWeight * 2, neighbor}});
        }
    }
};

struct CreateEdgeForChunkCenterSpotJob {
    const SpotSet& EdgeSpots;

    void Execute(const CMeter2& spot, EdgeList& edges) const {
        for (const UMeter2& offset : ChunkNeighborOffsetHalfDiagonals) {
            const CMeter2 corner = spot + offset;
            if (EdgeSpots.contains(corner)) AddBothWays(edges, spot, corner, DiagonalWeight);
        }
    }
};

// Inner spots are joined only to corners of their chunk. Two of them in one chunk therefore meet
// by way of a corner, even when they lie side by side.
struct CreateEdgeForChunkInnerSpotJob {
    const SpotSet& EdgeSpots;

    void Execute(const CMeter2& spot, EdgeList& edges) const {
        const CMeter2 base = spot.GetContainingChunk();
        for (const UMeter2& offset : ChunkEdgePosOffsets) {
            const CMeter2 corner = base + offset;
            if (!EdgeSpots.contains(corner)) continue;
            const float distance = (spot - corner).ToUnit2F().Length();
            // The fraction is dropped: a spot at (1, 1) from the corner is 1.41 metres away and
            // weighs 1.
            AddBothWays(edges, spot, corner, static_cast<int>(distance));
        }
    }
};

template <class Job>
JobHandle ScheduleForSpots(const Job& job, const SpotSet& spots, const EdgeMap& edges, const JobHandle& dependency) {
    // A set has no access by index, so its spots are copied into a vector that can be split into
    // batches. The job itself still refers to the caller's set, which must outlive it; CreateEdges
    // ensures this by waiting before it returns. Each batch gathers its steps in its own list and
    // hands them over together.
    const auto createEdges = [job, nodes = std::vector<CMeter2>(spots.begin(), spots.end()),
                              writer = edges.AsParallelWriter()](int begin, int end) {
        EdgeList created;
        for (int i = begin; i < end; ++i) job.Execute(nodes[static_cast<std::size_t>(i)], created);
        writer.AddRange(created);
    };
    return JobPool::Shared().Schedule(static_cast<int>(spots.size()), SpotsPerBatch, createEdges, dependency);
}

struct FindPathJob {
    CMeter2 Goal;
    CMeter2 Start;
    NativeHashMap<CMeter2, CMeter2> CameFrom;
    EdgeMap Edges;
    NativeHashMap<CMeter2, float> LowestCost;
    std::shared_ptr<NativeMinHeap> Queue;
    NativeQueue<CMeter2> PathResult;

    void Execute() const {
        // The start is its own predecessor, and as the weights from CreateEdges are never
        // negative, no later visit replaces that. WritePath relies on it to end.
        Visit(Start, Start, 0, 0);
        while (Queue->HasNext()) {
            const CMeter2 spot = (*Queue)[Queue->Pop()].Position;
            if (spot == Goal) return WritePath();
            for (const Edge& edge : Edges.Values(spot)) TryStep(spot, edge);
        }
    }

private:
    // Spots that are found again on a better way are visited again.
    void TryStep(const CMeter2& from, const Edge& edge) const {
        // A better way leaves the older entry of a spot in the queue. The cost is read from the
        // map and not from the entry, so when the older one comes up its steps are no cheaper and
        // are dropped.
        const float cost = LowestCost[from] + static_cast<float>(edge.Weight);
        const float* known = LowestCost.Find(edge.ToNodeId);
        if (known && cost >= *known) return;
        Visit(edge.ToNodeId, from, cost, cost + AStarJob::Heuristic(edge.ToNodeId, Goal));
    }

    void Visit(const CMeter2& spot, const CMeter2& from, float cost, float expectedCost) const {
        LowestCost.Set(spot, cost);
        CameFrom.Set(spot, from);
        Queue->Push({spot, expectedCost});
    }

    void WritePath() const {
        CMeter2 spot = Goal;
        PathResult.Enqueue(spot);
        // The body runs at least once, so an equal start and goal give that spot twice.
        do {
            spot = CameFrom[spot];
            PathResult.Enqueue(spot);
        } while (spot != Start);
    }
};

}

void AStarUtils::AddChunkSpot(SpotSet& edges, SpotSet& centers, const CChunk2& chunk) {
    // Neighbouring chunks share corners, which the set keeps once. This is what joins the chunks
    // into one net.
    for (const UMeter2& offset : ChunkEdgePosOffsets) edges.insert(chunk.ToMeter() + offset);
    centers.insert(chunk.Center());
}

void AStarUtils::AddInnerSpot(SpotSet& inners, const CMeter2& pos) {
    // Both remainders must be zero: (12, 24) is a corner, but (12, 5) only lies on a side and is
    // kept.
    const bool isCorner = pos.X.GetValue() % MetersPerChunk == 0 && pos.Z.GetValue() % MetersPerChunk == 0;
    if (!isCorner) inners.insert(pos);
}

std::vector<CMeter2> AStarJob::SearchPath(const CMeter2& startPos, const CMeter2& goalPos, const WalkableSpots& spots) {
    const std::size_t spotCount = spots.Edges.size() + spots.Centers.size() + spots.Inners.size();
    const int maxEdgeCount = static_cast<int>(spotCount) * MostEdgesOfSpot;
    const EdgeMap edges(maxEdgeCount, Allocator::TempJob);
    const NativeQueue<CMeter2> path(Allocator::TempJob);
    CreateEdges(edges, spots);
    FindPath(edges, path, maxEdgeCount, startPos, goalPos);

    std::vector<CMeter2> result;
    while (const auto spot = path.TryDequeue()) result.push_back(*spot);
    return {result.rbegin(), result.rend()};
}

void AStarJob::CreateEdges(const EdgeMap& edges, const WalkableSpots& spots) {
    // Each job waits for the one before, so completing the last one completes them all.
    JobHandle job = ScheduleForSpots(CreateEdgeForChunkEdgeSpotJob{spots.Edges}, spots.Edges, edges, {});
    job = ScheduleForSpots(CreateEdgeForChunkCenterSpotJob{spots.Edges}, spots.Centers, edges, job);
    job = ScheduleForSpots(CreateEdgeForChunkInnerSpotJob{spots.Edges}, spots.Inners, edges, job);
    job.Complete();
}

void AStarJob::FindPath(const EdgeMap& edges, const NativeQueue<CMeter2>& path, int maxEdgeCount, const CMeter2& start,
                        const CMeter2& goal) {
    // Most searches see only a part of the spots, and all of these grow when they have to.
    const int spotCount = maxEdgeCount / MostEdgesOfSpot;
    const FindPathJob job{goal,
                          start,
                          NativeHashMap<CMeter2, CMeter2>(spotCount, Allocator::TempJob),
                          edges,
                          NativeHashMap<CMeter2, float>(spotCount, Allocator::TempJob),
                          std::make_shared<NativeMinHeap>(spotCount, Allocator::TempJob),
                          path};
    Schedule(job).Complete();
}

// Counts metres along both axes, which can exceed the real cost: a spot 12 metres away on each
// axis is rated 24, while two half diagonals cost 16. This is why the way found may not be the
// shortest.
float AStarJob::Heuristic(const CMeter2& a, const CMeter2& b) {
    const Vector2Int way = (a - b).Untype();
    return static_cast<float>(std::abs(way.x) + std::abs(way.y));
}

}
