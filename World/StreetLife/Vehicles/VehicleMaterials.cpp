/*
 * Clones the catalog's two materials when built, each only if it is there, since a null cannot be
 * copied from.
 */
#include "World/StreetLife/Vehicles/VehicleMaterials.h"

#include "World/Catalogs/VehicleCatalog.h"

namespace Nimb::Game {

VehicleMaterials::VehicleMaterials(const VehicleCatalog& catalog) {
    if (catalog.Material) Vehicle = MakeOwned<Material>(*catalog.Material);
    if (catalog.ShadowMaterial) Shadow = MakeOwned<Material>(*catalog.ShadowMaterial);
}

}
