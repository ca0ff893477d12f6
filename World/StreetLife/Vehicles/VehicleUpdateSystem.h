#pragma once

#include "Engine/Entities/SystemGroup.h"
#include "Engine/Jobs/NativeQueue.h"
#include "World/Core/Components/StreetLife.h"
#include "World/StreetLife/Fwd.h"

namespace Nimb::Game {

// Moves cars and walkers along their rails. Cars wait in line, and at a node until it is free.
class VehicleUpdateSystem : public ComponentSystem {
public:
    using UpdateInGroup = Types<SimulationSystemGroup>;

    // Somebody has come to the end of his rail.
    struct Request {
        // Where he wants to go.
        Entity Rail;
        Entity Rider;
    };

protected:
    void OnCreate() override;
    void OnUpdate() override;

private:
    void ProcessVehiclesEnteringNode(const std::vector<Request>& requests);
    void ProcessVehiclesExitingNode(const std::vector<Request>& requests);
    // Who of them may enter. The null entity when all have to wait.
    Entity FindVehicleToEnter(Entity node, std::span<const Request> requests) const;
    void EnterNode(Entity node, Entity rider);
    RoadDirection FindWayForVehicle(Entity node, RoadDirection from, float progress) const;
    // For one more car.
    bool HasRoom(Entity rail) const;
    float StartBehindLast(Entity rail) const;
    void MoveToQueue(Entity rider, Entity oldRail, Entity newRail);
    bool IsPedestrian(Entity rider) const { return Entities().HasComponent<PedestrianComponent>(rider); }

    EntityQuery _riders;
};

}
