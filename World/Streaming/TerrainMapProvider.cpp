/*
 * Holds the terrain of one island and loads it again when another address is asked for. Dispose
 * drops the map but keeps address and title, from which Get can load it anew.
 */
#include "World/Streaming/TerrainMapProvider.h"

#include "World/Catalogs/TerrainMap.h"
#include "World/Catalogs/TerrainMapLoader.h"

namespace Nimb::Game {

TerrainMapProvider::TerrainMapProvider(const TerrainMapLoader& loader, const IslandAddress& address,
                                       const IslandTitle& title)
    : _loader(loader) {
    ReloadIfNecessary(address, title);
}

// Defined here, where TerrainMap is a complete type that its owner can delete.
TerrainMapProvider::~TerrainMapProvider() = default;

void TerrainMapProvider::ReloadIfNecessary(const IslandAddress& address, const IslandTitle& title) {
    // Only the address is compared; a new title alone loads nothing.
    if (_map && address == _address) return;
    // First of all, so that the old island stays when there is no other.
    _map = _loader.Load(address.WorldId, title);
    _address = address;
    _title = title;
}

const TerrainMap& TerrainMapProvider::Get() {
    if (!_map) ReloadIfNecessary(_address, _title);
    return *_map;
}

bool TerrainMapProvider::IsVillage(const GCell2& cell) { return Get()[cell].Type == TerrainType::Village; }

void TerrainMapProvider::Dispose() { _map.reset(); }

}
