/*
 * Chooses the light for a Pipo by his grade: silver for Citizen, gold for Expert, platinum for
 * Master.
 */
#include "Features/CityTour/Finds/Pipos/CityTourPickUpPipoEffectCatalog.h"

#include "Base/Types/Value.h"
#include "Engine/Assets/AssetKind.h"

namespace Nimb::Game {

namespace {
const RegisterSettings<CityTourPickUpPipoEffectCatalog> registeredCityTourPickUpPipoEffectCatalog;
}

const SceneObject& CityTourPickUpPipoEffectCatalog::GetEffect(PerkPipoGrade grade) const {
    switch (grade) {
        case PerkPipoGrade::Citizen: return *_silverPipoEffect;
        case PerkPipoGrade::Expert: return *_goldPipoEffect;
        case PerkPipoGrade::Master: return *_platinumPipoEffect;
    }
    // Reached by a number that is none of the three grades. With no default case above, a compiler
    // can warn when a new grade is left out.
    ThrowOutOfRange("grade", static_cast<int>(grade));
}

void CityTourPickUpPipoEffectCatalog::Describe(Record<CityTourPickUpPipoEffectCatalog>& record) {
    using Self = CityTourPickUpPipoEffectCatalog;
    record.Fields<&Self::_platinumPipoEffect, &Self::_goldPipoEffect, &Self::_silverPipoEffect>();
}

}
