/*
 * Moves the riders of a chunk one step along their rails and writes where they are drawn. The
 * place is worked out from the progress first and the progress raised afterwards, so what is shown
 * is the state before the step. Progress is a share of the rail's length, not metres. A chunk
 * changes only its own riders; what concerns another rail goes into one of three queues.
 */
#include "World/StreetLife/Vehicles/RiderMover.h"

#include <algorithm>
#include <cmath>

#include "Engine/Entities/Transforms/Transforms.h"
#include "Engine/Tasks/FrameTime.h"
#include "World/Core/Components/RenderGroups.h"
#include "World/StreetLife/Rails/NodeExits.h"
#include "World/StreetLife/Vehicles/TrafficPlan.h"

namespace Nimb::Game {
namespace {

// On a rail of 30 m this is 0.9.
constexpr float StopLine(float length) { return 1 - StopDistance / length; }

}

// Refers into the chunk's arrays, so it lasts for one turn of the loop, and changes to Place reach
// the component even through a const Rider.
struct RiderMover::Rider {
    Engine::Entity Entity;
    VehicleComponent& Place;
    const PedestrianComponent& Gait;
    bool IsCar;

    // Walkers go wherever they want.
    bool HasPlaceAhead() const { return !IsCar || Place.NextRoad != Entity::Null; }
    // Progress goes on while they wait.
    float ShownProgress(float length) const {
        return std::clamp(Place.Progress, 0.0f, HasPlaceAhead() ? 1 : StopLine(length));
    }
};

RiderMover::RiderMover(EntityManager& entities, const Queues& queues)
    : _nodes(entities),
      _edges(entities),
      _entering(queues.EnteringNode.AsParallelWriter()),
      _exiting(queues.ExitingNode.AsParallelWriter()),
      _arriving(queues.Arriving.AsParallelWriter()),
      _deltaTime(Time::Delta()) {}

void RiderMover::operator()(Chunk& chunk, int) const {
    const auto entities = chunk.Entities();
    const auto riders = chunk.Write<VehicleComponent>();
    const auto places = chunk.Write<LocalToWorld>();
    const auto bounds = chunk.Write<RenderBounds>();
    const auto gaits = chunk.Read<PedestrianComponent>();
    for (std::size_t i = 0; i < riders.size(); ++i) {
        // A chunk without gaits holds cars, which all share VehicleGait.
        const Rider rider{entities[i], riders[i], gaits.empty() ? VehicleGait : gaits[i], gaits.empty()};
        PathPoint point;
        if (const NodeComponent* node = _nodes.Find(riders[i].RoadEntity)) {
            point = MoveOnNode(rider, *node);
        } else if (const EdgeComponent* edge = _edges.Find(riders[i].RoadEntity)) {
            point = MoveOnEdge(rider, *edge);
        } else {
            // Its road was taken away, and it will go as well.
            continue;
        }
        places[i].Value = Matrix4x4::TRS(point.Position, Quaternion::AngleAxis(point.Angle, Vector3::Up), Vector3::One);
        bounds[i] = {point.Position - Vector3{4, 0, 4}, point.Position + Vector3{4, 4, 4}};
    }
}

PathPoint RiderMover::MoveOnEdge(const Rider& rider, const EdgeComponent& edge) const {
    // Vector is taken to have unit length. For one who goes along (0, 1) the right is (1, 0).
    const Vector2 right{edge.Vector.y, -edge.Vector.x};
    const float way = rider.ShownProgress(edge.Length) * edge.Length;
    const Vector2 place = edge.Start + right * rider.Gait.Offset + edge.Vector * way;
    Advance(rider, edge.Length, edge.NodeEnd);
    return {{place.x, 0, place.y}, std::atan2(edge.Vector.x, edge.Vector.y) * RadiansToDegrees};
}

PathPoint RiderMover::MoveOnNode(const Rider& rider, const NodeComponent& node) const {
    VehicleComponent& place = rider.Place;
    const Vector3 center{node.Center.x, 0, node.Center.y};
    if (IsIsland(node)) {
        // Only the fraction counts, so 2.25 rounds are drawn at a quarter. Advance is not called
        // here, so nobody on an island asks for another rail.
        PathPoint point = CircleOnIsland(place.Progress - std::floor(place.Progress), rider.Gait.Offset);
        // Who walks in the very middle has nowhere to go.
        if (point.PathLength > 0) place.Progress += _deltaTime * rider.Gait.Speed / point.PathLength;
        point.Position += center;
        return point;
    }
    // The length is the same at any progress, so a call at 0 yields it for the stop line that the
    // real call needs.
    const float length = CrossNode(place.From, place.To, 0, rider.Gait.Offset).PathLength;
    PathPoint point = CrossNode(place.From, place.To, rider.ShownProgress(length), rider.Gait.Offset);
    // CrossNode answers for one who comes from behind, so place and angle are turned to the side
    // he comes from.
    const Quaternion turn = RotationFromBackward(place.From);
    point.Position = center + turn * point.Position;
    point.Angle += turn.EulerAngles().y;
    Advance(rider, length, GetAt(node, place.To));
    return point;
}

void RiderMover::Advance(const Rider& rider, float length, Entity next) const {
    VehicleComponent& place = rider.Place;
    const float step = _deltaTime * rider.Gait.Speed / length;
    if (rider.HasPlaceAhead()) {
        place.Progress += step;
        // Sent again with each step for as long as he is past the end of this rail.
        if (place.Progress > 1 && next != Entity::Null) _arriving.Enqueue({next, rider.Entity});
    } else if (place.OrderInRoad > 0) {
        // On 40 m the line is at 37 m, so the second car halts at 29 m, or 0.725. The max below
        // keeps one who is already further on from moving back.
        const float endOfQueue = StopLine(length) - VehicleLength * static_cast<float>(place.OrderInRoad) / length;
        place.Progress = std::max(place.Progress, std::min(place.Progress + step, endOfQueue));
    } else {
        place.Progress += step;
        // A step before the line, so that nobody has to brake for a free way.
        const float waited = (place.Progress + step - StopLine(length)) * length / rider.Gait.Speed;
        // Asked anew each step with a longer wait. On 24 m the line is at 0.875, so a sum of 1.375
        // is 12 m beyond it, which at 12 m/s is 1 s.
        if (waited > 0) Ask({next, rider.Entity, waited, StopLine(length), _nodes.Has(place.RoadEntity)});
    }
}

void RiderMover::Ask(const RailRequest& request) const {
    // If the next rail is neither node nor edge nothing is asked, and the car goes on waiting.
    if (_nodes.Has(request.Rail)) {
        _entering.Enqueue(request);
    } else if (_edges.Has(request.Rail)) {
        _exiting.Enqueue(request);
    }
}

}
