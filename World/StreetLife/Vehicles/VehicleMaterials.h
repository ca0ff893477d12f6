#pragma once

#include "Engine/Rendering/Material.h"
#include "World/StreetLife/Fwd.h"

namespace Nimb::Game {

// What all vehicles, and the shadows of all that moves on the roads, are painted with. Copies, which can change without
// the catalog.
struct VehicleMaterials {
    explicit VehicleMaterials(const VehicleCatalog& catalog);

    // Null where the catalog has none.
    Owned<Material> Vehicle;
    Owned<Material> Shadow;
};

}
