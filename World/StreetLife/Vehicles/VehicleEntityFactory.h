#pragma once

#include "Engine/Entities/ComponentSystem.h"
#include "Engine/Entities/RenderMesh.h"
#include "World/StreetLife/Vehicles/TrafficPlan.h"

namespace Nimb::Game {

// No road leads anywhere in the cell.
struct VehicleRailNotFoundException : Exception {
    VehicleRailNotFoundException() : Exception("There is no road to stand on.") {}
};

// Puts cars and walkers on the rails of a village.
class VehicleEntityFactory : public ComponentSystem {
public:
    VehicleEntityFactory(const VehicleCatalog& catalog, const VehicleMaterials& materials, PipoSpawnSystem& pipos);

    // As many as the settings want for these roads.
    void Create(const FCell2& cell, const StreetObjectSettings& settings) const;
    void Destroy(const FCell2& cell) const;
    void RespawnAll(const FCell2& cell, const StreetObjectSettings& settings) const;

    // Walkers who have their figure already. Returns the figures, whose render groups are the walkers. Throws a
    // VehicleRailNotFoundException.
    NativeArray<Entity> SpawnPedestrians(const FCell2& cell, int count, Islands islands,
                                         Allocator allocator = Allocator::Temp) const;
    Entity SpawnPedestrian(const FCell2& cell, Islands islands) const;
    // By the figure. Logged when there is no such walker.
    void Destroy(Entity pedestrian) const;

private:
    void CreateVehicles(const FCell2& cell, std::span<const PlannedVehicle> vehicles) const;
    void CreatePedestrians(const FCell2& cell, std::span<const PlannedPedestrian> pedestrians) const;

    PipoSpawnSystem& _pipos;
    // One for each kind of vehicle, and how often it drives by.
    std::vector<RenderMesh> _renderMeshes;
    IndexPicker _models;
};

}
