#pragma once

#include "World/Catalogs/PipoStreetCatalogs.h"
#include "World/Pipos/PipoAppearanceAsset.h"

namespace Nimb::Game {

// Gives people in the streets a face and hair when the camera comes near.
class PipoStreetDetailBuilder : public Object {
public:
    PipoStreetDetailBuilder(const PipoStreetDetailCatalog& catalog, const PipoStreetHairColorTable& hairColors,
                            const PipoStreetSkinColorTable& skinColors)
        : _catalog(catalog), _hairColors(hairColors), _skinColors(skinColors) {}

    // Another one at each call.
    PipoAppearanceAsset GetAppearanceAsset(const PedestrianAppearanceComponent& appearance) const;

private:
    const PipoStreetDetailCatalog& _catalog;
    const PipoStreetHairColorTable& _hairColors;
    const PipoStreetSkinColorTable& _skinColors;
};

}
