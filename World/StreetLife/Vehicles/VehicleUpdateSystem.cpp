#include "World/StreetLife/Vehicles/VehicleUpdateSystem.h"

#include <algorithm>

#include "Engine/Entities/ComponentLookup.h"
#include "Engine/Entities/Transforms/Transforms.h"
#include "Engine/Tasks/FrameTime.h"
#include "World/Core/Components/RenderGroups.h"
#include "World/StreetLife/Rails/NodeExits.h"
#include "World/StreetLife/Vehicles/NodePaths.h"
#include "World/StreetLife/Vehicles/TrafficPlan.h"

namespace Nimb::Game {
namespace {

using Request = VehicleUpdateSystem::Request;

// Metres per second, and to the right of the middle.
constexpr PedestrianComponent vehicleGait{.Offset = 2, .Speed = 12};

// One step of all riders of a chunk.
class RiderMover {
public:
    RiderMover(EntityManager& entities, const NativeQueue<Request>& entering, const NativeQueue<Request>& exiting)
        : _nodes(entities),
          _edges(entities),
          _entering(entering.AsParallelWriter()),
          _exiting(exiting.AsParallelWriter()) {}

    void operator()(Chunk& chunk, int) const {
        const auto entities = chunk.Entities();
        const auto riders = chunk.Write<VehicleComponent>();
        const auto places = chunk.Write<LocalToWorld>();
        const auto bounds = chunk.Write<RenderBounds>();
        const auto gaits = chunk.Read<PedestrianComponent>();
        for (std::size_t i = 0; i < riders.size(); ++i) {
            const PedestrianComponent& gait = gaits.empty() ? vehicleGait : gaits[i];
            PathPoint point;
            if (const NodeComponent* node = _nodes.Find(riders[i].RoadEntity)) {
                point = MoveOnNode(entities[i], riders[i], *node, gait);
            } else if (const EdgeComponent* edge = _edges.Find(riders[i].RoadEntity)) {
                point = MoveOnEdge(entities[i], riders[i], *edge, gait);
            } else {
                // Its road was taken away, and it will go as well.
                continue;
            }
            places[i].Value =
                Matrix4x4::TRS(point.Position, Quaternion::AngleAxis(point.Angle, Vector3::Up), Vector3::One);
            bounds[i] = {point.Position - Vector3{4, 0, 4}, point.Position + Vector3{4, 4, 4}};
        }
    }

private:
    PathPoint MoveOnEdge(Entity entity, VehicleComponent& rider, const EdgeComponent& edge,
                         const PedestrianComponent& gait) const {
        const Vector2 right{edge.Vector.y, -edge.Vector.x};
        const Vector2 place = edge.Start + right * gait.Offset + edge.Vector * (Clamp01(rider.Progress) * edge.Length);
        rider.Progress += _deltaTime * gait.Speed / edge.Length;
        if (rider.OrderInRoad > 0) {
            const float endOfQueue = 1 - VehicleLength * static_cast<float>(rider.OrderInRoad) / edge.Length;
            rider.Progress = std::min(rider.Progress, endOfQueue);
        }
        if (rider.Progress > 1) _entering.Enqueue({edge.NodeEnd, entity});
        return {{place.x, 0, place.y}, std::atan2(edge.Vector.x, edge.Vector.y) * RadiansToDegrees};
    }

    PathPoint MoveOnNode(Entity entity, VehicleComponent& rider, const NodeComponent& node,
                         const PedestrianComponent& gait) const {
        const Vector3 center{node.Center.x, 0, node.Center.y};
        if (IsIsland(node)) {
            PathPoint point = CircleOnIsland(rider.Progress - std::floor(rider.Progress), gait.Offset);
            // Who walks in the very middle has nowhere to go.
            if (point.PathLength > 0) rider.Progress += _deltaTime * gait.Speed / point.PathLength;
            point.Position += center;
            return point;
        }
        PathPoint point = CrossNode(rider.From, rider.To, Clamp01(rider.Progress), gait.Offset);
        const Quaternion turn = RotationFromBackward(rider.From);
        rider.Progress += _deltaTime * gait.Speed / std::abs(point.PathLength);
        if (rider.Progress > 1) Leave(entity, GetAt(node, rider.To));
        point.Position = center + turn * point.Position;
        point.Angle += turn.EulerAngles().y;
        return point;
    }

    void Leave(Entity entity, Entity exit) const {
        if (_nodes.Has(exit)) {
            _entering.Enqueue({exit, entity});
        } else if (_edges.Has(exit)) {
            _exiting.Enqueue({exit, entity});
        }
    }

    ComponentLookup<const NodeComponent> _nodes;
    ComponentLookup<const EdgeComponent> _edges;
    NativeQueue<Request>::ParallelWriter _entering, _exiting;
    float _deltaTime = Time::Delta();
};

// Those for one rail stand together.
std::vector<Request> TakeAll(const NativeQueue<Request>& queue) {
    std::vector<Request> requests;
    while (const auto request = queue.TryDequeue()) requests.push_back(*request);
    std::ranges::sort(requests, {}, [](const Request& request) { return std::pair(request.Rail, request.Rider); });
    return requests;
}

}

void VehicleUpdateSystem::OnCreate() {
    _riders = Query(With<VehicleComponent, LocalToWorld, RenderBounds>().Without<StashedComponent>());
}

void VehicleUpdateSystem::OnUpdate() {
    const NativeQueue<Request> entering(Allocator::TempJob), exiting(Allocator::TempJob);
    _riders.ScheduleChunks(RiderMover(Entities(), entering, exiting));
    Entities().CompleteAllJobs();
    ProcessVehiclesEnteringNode(TakeAll(entering));
    ProcessVehiclesExitingNode(TakeAll(exiting));
}

void VehicleUpdateSystem::ProcessVehiclesEnteringNode(const std::vector<Request>& requests) {
    for (auto first = requests.begin(); first != requests.end();) {
        const Entity node = first->Rail;
        const auto last = std::find_if(first, requests.end(), [node](const Request& r) { return r.Rail != node; });
        const Entity rider = FindVehicleToEnter(node, {first, last});
        if (rider != Entity::Null) EnterNode(node, rider);
        first = last;
    }
}

Entity VehicleUpdateSystem::FindVehicleToEnter(Entity node, std::span<const Request> requests) const {
    const auto find = [requests](auto matches) {
        const auto found = std::ranges::find_if(requests, matches, &Request::Rider);
        return found == requests.end() ? Entity::Null : found->Rider;
    };
    const Entity pedestrian = find([this](Entity rider) { return IsPedestrian(rider); });
    if (pedestrian != Entity::Null) return pedestrian;
    const auto componentOf = [this](Entity rider) -> const auto& {
        return Entities().GetComponent<VehicleComponent>(rider);
    };
    if (!Entities().GetComponent<VehicleElement>(node).empty()) {
        // Who stands on a node himself must not block it.
        return find(
            [&](Entity rider) { return Entities().HasComponent<NodeComponent>(componentOf(rider).RoadEntity); });
    }
    // Progress goes on while they wait.
    return std::ranges::max_element(requests, {}, [&](const Request& r) { return componentOf(r.Rider).Progress; })
        ->Rider;
}

void VehicleUpdateSystem::EnterNode(Entity node, Entity rider) {
    VehicleComponent& moved = Entities().EditComponent<VehicleComponent>(rider);
    const Entity oldRail = moved.RoadEntity;
    const RoadDirection from = Opposite(moved.To);
    if (IsPedestrian(rider)) {
        const bool isLeft = Entities().GetComponent<PedestrianComponent>(rider).Offset < 0;
        const TurningSense sense = isLeft ? TurningSense::Clockwise : TurningSense::CounterClockwise;
        const NodeComponent& exits = Entities().GetComponent<NodeComponent>(node);
        moved = {.RoadEntity = node, .From = from, .To = PickConnectedToDirection(exits, from, sense)};
    } else if (const RoadDirection to = FindWayForVehicle(node, from, moved.Progress); to != RoadDirection::None) {
        moved = {.RoadEntity = node, .Progress = StartBehindLast(node), .From = from, .To = to};
        MoveToQueue(rider, oldRail, node);
    }
}

// None while all roads ahead are full: waiting in line leaves the crossing to others. But not for ever, or a ring of
// full roads would never move again.
RoadDirection VehicleUpdateSystem::FindWayForVehicle(Entity node, RoadDirection from, float progress) const {
    constexpr float MostPatience = 4;
    const NodeComponent& exits = Entities().GetComponent<NodeComponent>(node);
    const RoadDirection any = PickRandomDirection(exits, RandomFraction(), from);
    if (progress > MostPatience || HasRoom(GetAt(exits, any))) return any;
    NodeComponent open = exits;
    for (Entity* exit : {&open.EdgeForward, &open.EdgeRight, &open.EdgeBackward, &open.EdgeLeft}) {
        if (!HasRoom(*exit)) *exit = Entity::Null;
    }
    const RoadDirection free = PickRandomDirection(open, RandomFraction(), from);
    return free == from ? RoadDirection::None : free;
}

bool VehicleUpdateSystem::HasRoom(Entity rail) const {
    const auto* edge = Entities().TryGetComponent<EdgeComponent>(rail);
    if (!edge) return true;
    const auto count = static_cast<float>(Entities().GetComponent<VehicleElement>(rail).size());
    return (count + 1) * VehicleLength <= edge->Length;
}

// Who follows closely waits at the start of the rail, or the two would drive as one.
float VehicleUpdateSystem::StartBehindLast(Entity rail) const {
    const auto& queue = Entities().GetComponent<VehicleElement>(rail);
    if (queue.empty()) return 0;
    const auto* edge = Entities().TryGetComponent<EdgeComponent>(rail);
    constexpr float tileLength = 12;
    const float length = edge ? edge->Length : tileLength;
    const float last = Entities().GetComponent<VehicleComponent>(queue.back().VehicleEntity).Progress;
    return std::min(0.0f, last - VehicleLength / length);
}

void VehicleUpdateSystem::ProcessVehiclesExitingNode(const std::vector<Request>& requests) {
    for (const auto& [edge, rider] : requests) {
        VehicleComponent& moved = Entities().EditComponent<VehicleComponent>(rider);
        const Entity node = moved.RoadEntity;
        moved = {.RoadEntity = edge, .From = Opposite(moved.To), .To = moved.To};
        if (IsPedestrian(rider)) continue;
        moved.Progress = StartBehindLast(edge);
        MoveToQueue(rider, node, edge);
    }
}

void VehicleUpdateSystem::MoveToQueue(Entity rider, Entity oldRail, Entity newRail) {
    auto& oldQueue = Entities().GetBuffer<VehicleElement>(oldRail);
    const auto left = std::ranges::find(oldQueue, VehicleElement{rider});
    for (auto behind = left; behind != oldQueue.end(); ++behind) {
        --Entities().EditComponent<VehicleComponent>(behind->VehicleEntity).OrderInRoad;
    }
    if (left != oldQueue.end()) oldQueue.erase(left);
    auto& newQueue = Entities().GetBuffer<VehicleElement>(newRail);
    Entities().EditComponent<VehicleComponent>(rider).OrderInRoad = static_cast<int>(newQueue.size());
    newQueue.push_back({rider});
}

}
