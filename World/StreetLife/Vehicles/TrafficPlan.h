#pragma once

#include <vector>

#include "World/StreetLife/Vehicles/CellRails.h"

// Who starts where.
namespace Nimb::Game {

// From the middle of one car to the next in a queue, in metres.
inline constexpr float VehicleLength = 8;
// From the middle of the first one to the end of the road, so that its nose stays out of the crossing.
inline constexpr float StopDistance = 3;
// In metres, and metres per second.
inline constexpr PedestrianComponent VehicleGait{.Offset = 2, .Speed = 12};

struct PlannedVehicle {
    // In the catalog.
    int Model = 0;
    VehicleComponent Place;
};

// So many for each tile of road, as far as there is room, in queues in which nobody touches another.
std::vector<PlannedVehicle> PlanVehicles(const CellRails& rails, float vehiclesPerRoad, const IndexPicker& models);

struct PlannedPedestrian {
    VehicleComponent Place;
    // 1 or -1.
    float Side = 1;
};
PlannedPedestrian PlanPedestrianOnEdge(const CellRails& rails);
PlannedPedestrian PlanPedestrianOnNode(const CellRails& rails);

}
