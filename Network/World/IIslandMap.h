#pragma once

#include "Base/Geometry/CellAddress.h"
#include "Network/World/Fwd.h"

namespace Nimb::Network {

// The island that is shown. Whoever loads islands provides it.
struct IIslandMap {
    virtual ~IIslandMap() = default;
    virtual IslandAddress Address() const = 0;
    // Whether villages can stand on the cell.
    virtual bool IsVillage(const GCell2& cell) const = 0;
};

}
