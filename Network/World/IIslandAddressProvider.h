#pragma once

#include "Base/Geometry/CellAddress.h"
#include "Engine/Core/Event.h"
#include "Network/World/Fwd.h"

namespace Nimb::Network {

// The island that the world shows. Whoever streams the world provides it.
struct IIslandAddressProvider {
    virtual ~IIslandAddressProvider() = default;
    // With the new address.
    Event<const IslandAddress&> OnChangeIslandAddress;

    virtual IslandAddress Address() const = 0;
    // Loads the island's terrain first. Throws a FileNotFoundException when there is none.
    virtual void Set(const IslandAddress& address, const IslandTitle& title) = 0;
    // For places where nothing streams in.
    virtual void SetWithoutTerrain(const IslandAddress& address) = 0;
};

}
