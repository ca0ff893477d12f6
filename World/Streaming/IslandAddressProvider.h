/*
 * Offers one object under two interfaces, so that the address and the village map that go with it
 * are changed in one place.
 */
#pragma once

#include "Engine/Injection/TypeKey.h"
#include "Network/World/IIslandAddressProvider.h"
#include "Network/World/IIslandMap.h"
#include "World/Streaming/Fwd.h"

namespace Nimb::Game {

class IslandAddressProvider : public Object, public IIslandAddressProvider, public IIslandMap {
public:
    using Interfaces = Types<IIslandAddressProvider, IIslandMap>;
    // Begins with the island on which the player lives.
    IslandAddressProvider(TerrainMapProvider& terrain, const IslandAddress& address)
        : _terrain(terrain), _address(address) {}

    // A copy, which a later Set does not change.
    IslandAddress Address() const override { return _address; }
    void Set(const IslandAddress& address, const IslandTitle& title) override;
    // Leaves the terrain alone, so IsVillage goes on answering from the map that was there before.
    void SetWithoutTerrain(const IslandAddress& address) override;
    bool IsVillage(const GCell2& cell) const override;

private:
    TerrainMapProvider& _terrain;
    IslandAddress _address;
};

}
