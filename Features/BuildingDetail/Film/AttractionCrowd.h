#pragma once

#include <vector>

#include "Base/Types/PipoKeys.h"
#include "Engine/Core/Shapes.h"
#include "Engine/Objects/SceneObject.h"
#include "Features/BuildingDetail/Fwd.h"

namespace Nimb::Base {
struct PipoAppearance;
}
namespace Nimb::Data {
class PerkPipoFashionTable;
class PipoStreetHairColorTable;
class PipoStreetSkinColorTable;
}
namespace Nimb::Model {
class PerkPipoRecordSet;
}

namespace Nimb::Game {

class AroundSimplePipoGroupBehaviour;
class AttractionBuildCompleteLongTake;
class PipoAppearanceServiceCollection;
class PipoStreetCatalog;
class VariousRandomPipoAppearanceProvider;
struct PipoSpawnConfig;

// All who come to see a new attraction.
class AttractionCrowd : public Object {
public:
    struct Looks {
        const PipoAppearanceServiceCollection& Services;
        const VariousRandomPipoAppearanceProvider& Random;
        const PerkPipoFashionTable& Fashions;
    };
    struct StreetLooks {
        const PipoStreetCatalog& Catalog;
        const PipoStreetSkinColorTable& SkinColors;
        const PipoStreetHairColorTable& HairColors;
    };

    AttractionCrowd(const Looks& looks, const StreetLooks& streetLooks, const PerkPipoRecordSet& perkPipos)
        : _looks(looks), _streetLooks(streetLooks), _perkPipos(perkPipos) {}

    void Surround(AttractionBuildCompleteLongTake& film) const;

    // Places for so many in the rectangle, where nobody stands in another one. Fewer when it is too small for them.
    static std::vector<Vector2> Scatter(const Rect& bound, int count);

private:
    void Fill(const AroundSimplePipoGroupBehaviour& side, Material& material, const PipoSpawnConfig& config) const;
    // One of the player's, if he has any.
    PerkKey PickPerkPipo() const;
    void Show(Transform& place, const PipoAppearance& appearance, const char* animation) const;

    const Looks _looks;
    const StreetLooks _streetLooks;
    const PerkPipoRecordSet& _perkPipos;
};

}
