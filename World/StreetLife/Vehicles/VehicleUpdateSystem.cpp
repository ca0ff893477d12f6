/*
 * Lets jobs move the riders, then settles what they asked for in one thread. Arrivals come first,
 * so that the buffers of riders on each rail are up to date before new places are given out. A
 * car's place is its entry in the rail's VehicleElement buffer: GivePlace adds it while the car is
 * still on the rail before, and MoveToNextRail erases it when the car has gone on to another.
 * Walkers skip all this and take no places.
 */
#include "World/StreetLife/Vehicles/VehicleUpdateSystem.h"

#include <algorithm>

#include "Engine/Entities/Transforms/Transforms.h"
#include "World/Core/Components/RenderGroups.h"
#include "World/StreetLife/Rails/NodeExits.h"
#include "World/StreetLife/Vehicles/RiderMover.h"
#include "World/StreetLife/Vehicles/TrafficPlan.h"

namespace Nimb::Game {
namespace {

// Those for one rail stand together. Who blocks a node himself goes first, and then the longest waiting.
std::vector<RailRequest> TakeAll(const NativeQueue<RailRequest>& queue) {
    std::vector<RailRequest> requests;
    while (const auto request = queue.TryDequeue()) requests.push_back(*request);
    // False sorts before true, so the flag is negated, and so is the time: waits of 4 and 9 become
    // -4 and -9, which puts the 9 first. The rider breaks ties, so that the order does not hang on
    // which job queued first.
    std::ranges::sort(requests, {},
                      [](const RailRequest& r) { return std::tuple(r.Rail, !r.IsOnNode, -r.Waited, r.Rider); });
    return requests;
}

}

void VehicleUpdateSystem::OnCreate() {
    _riders = Query(With<VehicleComponent, LocalToWorld, RenderBounds>().Without<StashedComponent>());
}

void VehicleUpdateSystem::OnUpdate() {
    const RiderMover::Queues queues;
    _riders.ScheduleChunks(RiderMover(Entities(), queues));
    // The jobs write to the queues and to the riders, so they have to be done before either is
    // touched here.
    Entities().CompleteAllJobs();
    for (const RailRequest& request : TakeAll(queues.Arriving)) MoveToNextRail(request);
    ProcessVehiclesEnteringNode(TakeAll(queues.EnteringNode));
    ProcessVehiclesExitingNode(TakeAll(queues.ExitingNode));
}

void VehicleUpdateSystem::ProcessVehiclesEnteringNode(const std::vector<RailRequest>& requests) {
    Entity taken;
    for (const RailRequest& request : requests) {
        // As requests for one rail are neighbours, it is enough to remember the last rail given
        // away. When one is refused, the next in line gets its try.
        if (request.Rail != taken && TryGivePlaceOnNode(request)) taken = request.Rail;
    }
}

bool VehicleUpdateSystem::TryGivePlaceOnNode(const RailRequest& request) {
    const RoadDirection from = Opposite(Entities().GetComponent<VehicleComponent>(request.Rider).To);
    // A copy, from which exits are struck off for this request only. The node itself keeps them.
    NodeComponent open = Entities().GetComponent<NodeComponent>(request.Rail);
    for (Entity* exit : {&open.EdgeForward, &open.EdgeRight, &open.EdgeBackward, &open.EdgeLeft}) {
        if (!HasRoom(*exit)) *exit = Entity::Null;
    }
    for (const VehicleElement& other : Entities().GetComponent<VehicleElement>(request.Rail)) {
        // Where nodes touch, some may wait for each other's place. One of them has to begin.
        const auto& place = Entities().GetComponent<VehicleComponent>(other.VehicleEntity);
        // A car that was given this node but has not reached it yet has NextRoad set, so it does
        // not count as waiting and keeps others out.
        const bool isWaiting = place.Progress > 1 && place.NextRoad == Entity::Null;
        if (!request.IsOnNode || !isWaiting) return false;
        // The waiting car still wants this exit, so the newcomer must leave by another.
        EditAt(open, place.To) = Entity::Null;
    }
    const RoadDirection to = FindWayForVehicle(request, open, from);
    if (to != RoadDirection::None) GivePlace(request, to);
    return to != RoadDirection::None;
}

// Waiting in line while all roads ahead are full leaves the crossing to others. But not for ever, or a ring of full
// roads would never move again.
RoadDirection VehicleUpdateSystem::FindWayForVehicle(const RailRequest& request, const NodeComponent& open,
                                                     RoadDirection from) const {
    constexpr float LongestWait = 15;
    const RoadDirection to = PickRandomDirection(open, RandomFraction(), from);
    // Getting the side it came from means that no other exit is open.
    if (to != from) return to;
    const NodeComponent& all = Entities().GetComponent<NodeComponent>(request.Rail);
    // If that side comes up even with the full roads counted, the node is a dead end and the car
    // may turn at once. Elsewhere it has to wait first: at 15 it still stands, at 15.1 it may
    // turn, if the road back has room.
    const bool mayTurnBack = PickRandomDirection(all, 0, from) == from || request.Waited > LongestWait;
    return mayTurnBack && GetAt(open, from) != Entity::Null ? from : RoadDirection::None;
}

bool VehicleUpdateSystem::HasRoom(Entity rail) const {
    const auto* edge = Entities().TryGetComponent<EdgeComponent>(rail);
    // Only roads are measured. That a node takes one at a time is seen to in TryGivePlaceOnNode.
    if (!edge) return true;
    // Cars on their way here count too, as they have their entry already. If a car were 4 long and
    // the stop distance 3, a road of 20 with three cars would take a fourth (12 + 6 = 18), but no
    // fifth (16 + 6 = 22).
    const auto count = static_cast<float>(Entities().GetComponent<VehicleElement>(rail).size());
    // The last one must not stand in the crossing behind it either.
    return count * VehicleLength + 2 * StopDistance <= edge->Length;
}

void VehicleUpdateSystem::ProcessVehiclesExitingNode(const std::vector<RailRequest>& requests) {
    for (const RailRequest& request : requests) {
        const auto& queue = Entities().GetComponent<VehicleElement>(request.Rail);
        const auto& rider = Entities().GetComponent<VehicleComponent>(request.Rider);
        // Once one is let in, it is the last in the buffer and still stands on its node, so
        // HasLeftStart turns down the next request for the same road in this update.
        if (queue.empty() || HasLeftStart(queue.back().VehicleEntity, request.Rail)) GivePlace(request, rider.To);
    }
}

// Far enough for the next one to stand behind it.
bool VehicleUpdateSystem::HasLeftStart(Entity rider, Entity edge) const {
    const VehicleComponent& place = Entities().GetComponent<VehicleComponent>(rider);
    // On a road of 20, a progress of 0.25 is 5 and too near, while 0.35 is 7 and enough. It means
    // something only if the rider is on this very road, hence the check below.
    const float way = place.Progress * Entities().GetComponent<EdgeComponent>(edge).Length;
    constexpr float leastDistance = 6;
    return place.RoadEntity == edge && way >= leastDistance;
}

void VehicleUpdateSystem::GivePlace(const RailRequest& request, RoadDirection to) {
    VehicleComponent& rider = Entities().EditComponent<VehicleComponent>(request.Rider);
    rider.NextRoad = request.Rail;
    rider.NextTo = to;
    // While it waited it did not come any further.
    rider.Progress = std::min(rider.Progress, request.StopLine);
    Entities().GetBuffer<VehicleElement>(request.Rail).push_back({request.Rider});
}

void VehicleUpdateSystem::MoveToNextRail(const RailRequest& request) {
    VehicleComponent& rider = Entities().EditComponent<VehicleComponent>(request.Rider);
    const RoadDirection from = Opposite(rider.To);
    if (const auto* gait = Entities().TryGetComponent<PedestrianComponent>(request.Rider)) {
        const auto* node = Entities().TryGetComponent<NodeComponent>(request.Rail);
        const TurningSense sense = gait->Offset < 0 ? TurningSense::Clockwise : TurningSense::CounterClockwise;
        // On a node a walker turns according to the side he walks on, and on a road he keeps his
        // direction.
        const RoadDirection to = node ? PickConnectedToDirection(*node, from, sense) : rider.To;
        rider = {.RoadEntity = request.Rail, .From = from, .To = to};
        return;
    }
    // Kept because the next line overwrites it. That line also puts back to their defaults the
    // members it does not name, NextRoad among them, so the car can ask for a place again.
    const Entity oldRail = rider.RoadEntity;
    rider = {.RoadEntity = request.Rail, .From = from, .To = rider.NextTo};
    std::erase(Entities().GetBuffer<VehicleElement>(oldRail), VehicleElement{request.Rider});
    CountQueue(oldRail);
    CountQueue(request.Rail);
}

void VehicleUpdateSystem::CountQueue(Entity rail) {
    int order = 0;
    for (const VehicleElement& element : Entities().GetBuffer<VehicleElement>(rail)) {
        VehicleComponent& rider = Entities().EditComponent<VehicleComponent>(element.VehicleEntity);
        // Those still on the rail before are counted but not written to, as their order belongs to
        // that rail. Of three entries with the last not yet here, the first two get 0 and 1. On
        // nodes nobody gets an order.
        if (rider.RoadEntity == rail && Entities().HasComponent<EdgeComponent>(rail)) rider.OrderInRoad = order;
        ++order;
    }
}

}
