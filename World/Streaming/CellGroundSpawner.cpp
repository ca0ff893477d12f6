/*
 * Looks up the terrain by the cell's geographic coordinates, but has the ground built at its
 * floating ones.
 */
#include "World/Streaming/CellGroundSpawner.h"

#include "World/Catalogs/TerrainMap.h"
#include "World/Land/CellGroundFactory.h"
#include "World/Streaming/TerrainMapProvider.h"

namespace Nimb::Game {

void CellGroundSpawner::Create(const FCell2& cell) {
    const TerrainModel terrain = _terrain.Get()[_coords.ToGeo(cell)];
    _factory.Create(cell, terrain.Type, terrain.ConnectedDirs);
}

}
