#pragma once

#include <unordered_set>
#include <vector>

#include "Base/Geometry/Ground.h"
#include "Engine/Jobs/NativeMultiHashMap.h"
#include "Engine/Jobs/NativeQueue.h"

// Finds ways within a cell, over spots that are given as places in metres.
namespace Nimb::Base {

using SpotSet = std::unordered_set<CMeter2>;

struct WalkableSpots {
    // Corners of walkable chunks, and points on the outlines of tall buildings.
    SpotSet Edges;
    SpotSet Centers;
    // Places that are no corners, such as the start and the goal.
    SpotSet Inners;
};

namespace AStarUtils {

// Adds the four corners and the centre.
void AddChunkSpot(SpotSet& edges, SpotSet& centers, const CChunk2& chunk);
// Leaves out corners of chunks, which are there already.
void AddInnerSpot(SpotSet& inners, const CMeter2& pos);

}

// A step from a spot to a neighbour.
struct Edge {
    int Weight = 0;
    CMeter2 ToNodeId;
};
using EdgeMap = NativeMultiHashMap<CMeter2, Edge>;

namespace AStarJob {

// From start to goal with both of them, or nothing when there is no way. A short way, but not always the shortest.
// Works on the threads of the job pool and returns when it is done.
std::vector<CMeter2> SearchPath(const CMeter2& startPos, const CMeter2& goalPos, const WalkableSpots& spots);

// The two halves of the search. The path comes out with the goal first.
void CreateEdges(const EdgeMap& edges, const WalkableSpots& spots);
void FindPath(const EdgeMap& edges, const NativeQueue<CMeter2>& path, int maxEdgeCount, const CMeter2& start,
              const CMeter2& goal);
float Heuristic(const CMeter2& a, const CMeter2& b);

}

}
