/*
 * Fills and empties the streets one cell at a time by passing the work on to two factories. It
 * keeps only references, so factories and settings have to outlive it.
 */
#pragma once

#include "World/StreetLife/Fwd.h"

namespace Nimb::Game {

// Lets streets come to life, and empties them.
class VehicleSpawnService {
public:
    VehicleSpawnService(VehicleRailFactory& rails, const VehicleEntityFactory& entities,
                        const StreetObjectSettings& settings)
        : _rails(rails), _entities(entities), _settings(settings) {}

    void Create(const FCell2& cell, const RoadTileMap& roadTileMap) const;
    void Destroy(const FCell2& cell) const;

private:
    VehicleRailFactory& _rails;
    const VehicleEntityFactory& _entities;
    const StreetObjectSettings& _settings;
};

}
