/*
 * Makes a cell's rails before its entities and destroys them in reverse order, so that the
 * entities do not outlast the rails.
 */
#include "World/StreetLife/Vehicles/VehicleSpawnService.h"

#include "World/StreetLife/Rails/VehicleRailFactory.h"
#include "World/StreetLife/Vehicles/VehicleEntityFactory.h"

namespace Nimb::Game {

void VehicleSpawnService::Create(const FCell2& cell, const RoadTileMap& roadTileMap) const {
    _rails.Create(cell, roadTileMap);
    _entities.Create(cell, _settings);
}

void VehicleSpawnService::Destroy(const FCell2& cell) const {
    _entities.Destroy(cell);
    _rails.Destroy(cell);
}

}
