/*
 * Holds the current island address, announces each change of it and leaves village lookups to the
 * terrain map.
 */
#include "World/Streaming/IslandAddressProvider.h"

#include "World/Streaming/TerrainMapProvider.h"

namespace Nimb::Game {

void IslandAddressProvider::Set(const IslandAddress& address, const IslandTitle& title) {
    // Comes first, so that the terrain is told before the listeners are.
    _terrain.ReloadIfNecessary(address, title);
    SetWithoutTerrain(address);
}

void IslandAddressProvider::SetWithoutTerrain(const IslandAddress& address) {
    _address = address;
    OnChangeIslandAddress(address);
}

bool IslandAddressProvider::IsVillage(const GCell2& cell) const { return _terrain.IsVillage(cell); }

}
