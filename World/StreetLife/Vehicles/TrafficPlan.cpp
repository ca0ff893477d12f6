/*
 * Draws random starting places for cars and walkers without creating any entity. PlanVehicles
 * draws models and places, then LineUp sorts them into queues, moves them apart and drops those
 * without room, and further rounds try to replace the dropped. Walkers are planned one by one,
 * without regard to each other.
 */
#include "World/StreetLife/Vehicles/TrafficPlan.h"

#include <algorithm>
#include <tuple>
#include <unordered_map>

#include "Base/Collections/Lists.h"
#include "Base/Numbers/Rounding.h"
#include "Engine/Core/Random.h"
#include "World/StreetLife/Vehicles/NodePaths.h"

namespace Nimb::Game {
namespace {

VehicleComponent PickPlaceOnEdge(const CellRails& rails) {
    const auto& [edge, shape] = rails.PickEdge();
    // Whole metres below the length, so on 24 m the progress is at most 23 / 24.
    const auto meter = static_cast<float>(Random::Range(0, static_cast<int>(shape.Length)));
    return {.RoadEntity = edge, .Progress = meter / shape.Length, .To = GetDirection(shape.Vector)};
}

// Clear of the roads around.
VehicleComponent PickPlaceOnNode(const CellRails& rails) {
    const auto& [node, shape] = rails.PickNode();
    const RoadDirection from = PickRandomDirection(shape, RandomFraction());
    const RoadDirection to = PickRandomDirection(shape, RandomFraction(), from);
    const float length = CrossNode(from, to, 0, VehicleGait.Offset).PathLength;
    // Straight across is 12 m, so the car starts between 3 and 9 m.
    const float way = StopDistance + RandomFraction() * (length - 2 * StopDistance);
    return {.RoadEntity = node, .Progress = way / length, .From = from, .To = to};
}

// The first come first. On nodes there is room for one.
std::vector<PlannedVehicle> LineUp(std::vector<PlannedVehicle> vehicles, const CellRails& rails) {
    // Holds edges only, so a road that is not found here is a node.
    std::unordered_map<Entity, float> lengths;
    for (const auto& edge : rails.Edges()) lengths.emplace(edge.Entity, edge.Shape.Length);
    std::ranges::sort(vehicles, {}, [](const PlannedVehicle& vehicle) {
        // The negated progress puts the foremost first on each road, which the look at
        // placed.back() relies on.
        return std::tuple(vehicle.Place.RoadEntity, -vehicle.Place.Progress);
    });
    std::vector<PlannedVehicle> placed;
    for (PlannedVehicle vehicle : vehicles) {
        VehicleComponent& place = vehicle.Place;
        const bool isFirst = placed.empty() || placed.back().Place.RoadEntity != place.RoadEntity;
        if (const auto found = lengths.find(place.RoadEntity); found != lengths.end()) {
            const float length = found->second;
            // The furthest this car may stand, in metres. On 24 m, cars drawn at 23, 20 and 2 m
            // end at 21, 13 and 3 m, and a fourth is dropped.
            const float freeWay =
                isFirst ? length - StopDistance : placed.back().Place.Progress * length - VehicleLength;
            // Nor may the last one stand in the crossing behind it.
            if (freeWay < StopDistance) continue;
            place.OrderInRoad = isFirst ? 0 : placed.back().Place.OrderInRoad + 1;
            // The check above keeps the lower bound from exceeding the upper one, as std::clamp
            // demands.
            place.Progress = std::clamp(place.Progress, StopDistance / length, freeWay / length);
        } else if (!isFirst) {
            continue;
        }
        placed.push_back(vehicle);
    }
    return placed;
}

}

std::vector<PlannedVehicle> PlanVehicles(const CellRails& rails, float vehiclesPerRoad, const IndexPicker& models) {
    // Halves go to the even number: 0.5 for each of 5 tiles gives 2. Without edges this is 0, and
    // without nodes count equals onEdges, so nothing is drawn from an empty list.
    const int onEdges = RoundHalfToEven(vehiclesPerRoad * rails.RoadLength());
    const int count = onEdges + RoundHalfToEven(vehiclesPerRoad * static_cast<float>(rails.Nodes().size()));
    std::vector<PlannedVehicle> vehicles;
    constexpr int attempts = 5;
    for (int attempt = 0; attempt < attempts; ++attempt) {
        // Fills up behind those who kept a place. After the last round there may still be fewer
        // than count.
        for (int i = Count(vehicles); i < count; ++i) {
            // Roads have more room for those who found none.
            const bool isOnEdge = i < onEdges || (attempt > 0 && onEdges > 0);
            vehicles.push_back({models.Pick(RandomFraction()), (isOnEdge ? PickPlaceOnEdge : PickPlaceOnNode)(rails)});
        }
        vehicles = LineUp(std::move(vehicles), rails);
    }
    return vehicles;
}

// The side is drawn evenly. The factory uses it as the walker's offset, so it is 1 m to the right
// or left of the middle.
PlannedPedestrian PlanPedestrianOnEdge(const CellRails& rails) {
    return {PickPlaceOnEdge(rails), Random::Range(0, 2) == 0 ? 1.0f : -1.0f};
}

PlannedPedestrian PlanPedestrianOnNode(const CellRails& rails) {
    const auto& [node, shape] = rails.PickNode();
    const bool isRight = Random::Range(0, 2) == 0;
    const TurningSense sense = isRight ? TurningSense::CounterClockwise : TurningSense::Clockwise;
    // Both ends are picked with the same sense, which must fit the side: counterclockwise for the
    // right, clockwise for the left.
    const RoadDirection from = PickConnectedFromDirection(shape, RandomFraction(), sense);
    return {{.RoadEntity = node,
             .Progress = RandomFraction(),
             .From = from,
             .To = PickConnectedToDirection(shape, from, sense)},
            isRight ? 1.0f : -1.0f};
}

}
