#include "World/StreetLife/Vehicles/TrafficPlan.h"

#include <algorithm>
#include <tuple>
#include <unordered_map>

#include "Base/Numbers/Rounding.h"
#include "Engine/Core/Random.h"

namespace Nimb::Game {
namespace {

VehicleComponent PickPlaceOnEdge(const CellRails& rails) {
    const auto& [edge, shape] = rails.PickEdge();
    const auto meter = static_cast<float>(Random::Range(0, static_cast<int>(shape.Length)));
    return {.RoadEntity = edge, .Progress = meter / shape.Length, .To = GetDirection(shape.Vector)};
}

VehicleComponent PickPlaceOnNode(const CellRails& rails) {
    const auto& [node, shape] = rails.PickNode();
    const RoadDirection from = PickRandomDirection(shape, RandomFraction());
    return {.RoadEntity = node,
            .Progress = RandomFraction(),
            .From = from,
            .To = PickRandomDirection(shape, RandomFraction(), from)};
}

// The first come first. On nodes there is room for one.
std::vector<PlannedVehicle> LineUp(std::vector<PlannedVehicle> vehicles, const CellRails& rails) {
    std::unordered_map<Entity, float> lengths;
    for (const auto& edge : rails.Edges()) lengths.emplace(edge.Entity, edge.Shape.Length);
    std::ranges::sort(vehicles, {}, [](const PlannedVehicle& vehicle) {
        return std::tuple(vehicle.Place.RoadEntity, -vehicle.Place.Progress);
    });
    std::vector<PlannedVehicle> placed;
    for (PlannedVehicle vehicle : vehicles) {
        VehicleComponent& place = vehicle.Place;
        if (!placed.empty() && placed.back().Place.RoadEntity == place.RoadEntity) {
            const VehicleComponent& ahead = placed.back().Place;
            const auto length = lengths.find(place.RoadEntity);
            if (length == lengths.end()) continue;
            place.OrderInRoad = ahead.OrderInRoad + 1;
            place.Progress = std::min(place.Progress, ahead.Progress - VehicleLength / length->second);
            if (place.Progress < 0) continue;
        }
        placed.push_back(vehicle);
    }
    return placed;
}

}

std::vector<PlannedVehicle> PlanVehicles(const CellRails& rails, float vehiclesPerRoad, const IndexPicker& models) {
    std::vector<PlannedVehicle> vehicles;
    const auto add = [&](float roadCount, VehicleComponent (*pickPlace)(const CellRails&)) {
        for (int left = RoundHalfToEven(vehiclesPerRoad * roadCount); left > 0; --left) {
            vehicles.push_back({models.Pick(RandomFraction()), pickPlace(rails)});
        }
    };
    add(rails.RoadLength(), PickPlaceOnEdge);
    add(static_cast<float>(rails.Nodes().size()), PickPlaceOnNode);
    return LineUp(std::move(vehicles), rails);
}

PlannedPedestrian PlanPedestrianOnEdge(const CellRails& rails) {
    return {PickPlaceOnEdge(rails), Random::Range(0, 2) == 0 ? 1.0f : -1.0f};
}

PlannedPedestrian PlanPedestrianOnNode(const CellRails& rails) {
    const auto& [node, shape] = rails.PickNode();
    const bool isRight = Random::Range(0, 2) == 0;
    const TurningSense sense = isRight ? TurningSense::CounterClockwise : TurningSense::Clockwise;
    const RoadDirection from = PickConnectedFromDirection(shape, RandomFraction(), sense);
    return {{.RoadEntity = node,
             .Progress = RandomFraction(),
             .From = from,
             .To = PickConnectedToDirection(shape, from, sense)},
            isRight ? 1.0f : -1.0f};
}

}
