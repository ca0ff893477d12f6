/*
 * Keeps one island address in memory and tells listeners when it is set.
 */
#pragma once

#include "Engine/Injection/TypeKey.h"
#include "Features/MultiPlay/Standalone/Fwd.h"
#include "Network/World/IIslandAddressProvider.h"

namespace Nimb::Game {

// Knows islands by their address alone.
class MockIslandAddressProvider : public Object, public Network::IIslandAddressProvider {
public:
    using Interfaces = Types<Network::IIslandAddressProvider>;
    explicit MockIslandAddressProvider(const IslandAddress& initialAddress) : _address(initialAddress) {}

    IslandAddress Address() const override { return _address; }
    // The title is dropped, so both setters do the same.
    void Set(const IslandAddress& address, const IslandTitle&) override { SetWithoutTerrain(address); }
    void SetWithoutTerrain(const IslandAddress& address) override {
        // Stored before the event, so a listener that calls Address() gets the new value. The
        // event also comes when the address is the same as before.
        _address = address;
        OnChangeIslandAddress(address);
    }

private:
    IslandAddress _address;
};

}
