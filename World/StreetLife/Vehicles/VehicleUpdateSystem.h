#pragma once

#include "Engine/Entities/SystemGroup.h"
#include "World/Core/Components/StreetLife.h"
#include "World/StreetLife/Fwd.h"

namespace Nimb::Game {

struct RailRequest;

// Moves cars and walkers along their rails. Before a car comes to the end of its rail it needs a place on the next one:
// crossings take one at a time, and roads as many as fit. Those without a place wait in line.
class VehicleUpdateSystem : public ComponentSystem {
public:
    using UpdateInGroup = Types<SimulationSystemGroup>;

protected:
    void OnCreate() override;
    void OnUpdate() override;

private:
    // At most one for each node.
    void ProcessVehiclesEnteringNode(const std::vector<RailRequest>& requests);
    void ProcessVehiclesExitingNode(const std::vector<RailRequest>& requests);
    bool TryGivePlaceOnNode(const RailRequest& request);
    // None when the car has to wait.
    RoadDirection FindWayForVehicle(const RailRequest& request, const NodeComponent& open, RoadDirection from) const;
    // For one more car.
    bool HasRoom(Entity rail) const;
    bool HasLeftStart(Entity rider, Entity edge) const;
    void GivePlace(const RailRequest& request, RoadDirection to);

    void MoveToNextRail(const RailRequest& request);
    // Gives those who are on the rail their place in its queue.
    void CountQueue(Entity rail);

    EntityQuery _riders;
};

}
