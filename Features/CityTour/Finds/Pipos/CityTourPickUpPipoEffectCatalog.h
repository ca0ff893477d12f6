#pragma once

#include "Base/Types/PipoTypes.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Records/Record.h"
#include "Features/CityTour/Fwd.h"

namespace Nimb::Game {

// The light around a Pipo that can be taken home.
class CityTourPickUpPipoEffectCatalog : public Asset {
public:
    // Throws an ArgumentOutOfRangeException for what is no grade.
    const SceneObject& GetEffect(PerkPipoGrade grade) const;
    static void Describe(Record<CityTourPickUpPipoEffectCatalog>& record);

private:
    Handle<SceneObject> _platinumPipoEffect, _goldPipoEffect, _silverPipoEffect;
};

}
