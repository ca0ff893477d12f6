#pragma once

#include "Engine/Entities/ComponentLookup.h"
#include "Engine/Jobs/NativeQueue.h"
#include "World/Core/Components/StreetLife.h"
#include "World/StreetLife/Vehicles/NodePaths.h"

namespace Nimb::Game {

// Of somebody who comes to the end of his rail.
struct RailRequest {
    // Where he wants to go.
    Entity Rail;
    Entity Rider;
    // In seconds.
    float Waited = 0;
    // The progress at which he waits.
    float StopLine = 1;
    bool IsOnNode = false;
};

// One step of all riders of a chunk, for a job.
class RiderMover {
public:
    struct Queues {
        // For a place on the next rail.
        NativeQueue<RailRequest> EnteringNode{Allocator::TempJob}, ExitingNode{Allocator::TempJob};
        // Of those who have come there.
        NativeQueue<RailRequest> Arriving{Allocator::TempJob};
    };

    RiderMover(EntityManager& entities, const Queues& queues);
    void operator()(Chunk& chunk, int) const;

private:
    struct Rider;

    PathPoint MoveOnEdge(const Rider& rider, const EdgeComponent& edge) const;
    PathPoint MoveOnNode(const Rider& rider, const NodeComponent& node) const;
    void Advance(const Rider& rider, float length, Entity next) const;
    void Ask(const RailRequest& request) const;

    ComponentLookup<const NodeComponent> _nodes;
    ComponentLookup<const EdgeComponent> _edges;
    NativeQueue<RailRequest>::ParallelWriter _entering, _exiting, _arriving;
    float _deltaTime;
};

}
