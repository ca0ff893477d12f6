#include "Features/Gacha/Pipos/Chances/PerkPipoGradeIconCatalog.h"

#include <algorithm>

#include "Engine/Assets/AssetKind.h"

namespace Nimb::Game {

Sprite* PerkPipoGradeIconCatalog::Find(PerkPipoGrade grade) const {
    const auto found = std::ranges::find(_data, grade, &Data::Key);
    return found == _data.end() ? _fallbackIcon.Get() : found->Icon.Get();
}

void PerkPipoGradeIconCatalog::Data::Describe(Record<Data>& record) { record.Fields<&Data::Key, &Data::Icon>(); }

void PerkPipoGradeIconCatalog::Describe(Record<PerkPipoGradeIconCatalog>& record) {
    record.Fields<&PerkPipoGradeIconCatalog::_data, &PerkPipoGradeIconCatalog::_fallbackIcon>();
}

namespace {
const RegisterSettings<PerkPipoGradeIconCatalog> registeredPerkPipoGradeIconCatalog;
}

}
