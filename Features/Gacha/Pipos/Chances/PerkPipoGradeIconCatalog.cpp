/*
 * Looks up the icon of a grade in a configured list, with a fallback for grades that have no
 * entry.
 */
#include "Features/Gacha/Pipos/Chances/PerkPipoGradeIconCatalog.h"

#include <algorithm>

#include "Engine/Assets/AssetKind.h"

namespace Nimb::Game {

Sprite* PerkPipoGradeIconCatalog::Find(PerkPipoGrade grade) const {
    // A linear search, so the first entry wins where a grade is listed twice. The fallback also
    // serves an empty list.
    const auto found = std::ranges::find(_data, grade, &Data::Key);
    return found == _data.end() ? _fallbackIcon.Get() : found->Icon.Get();
}

void PerkPipoGradeIconCatalog::Data::Describe(Record<Data>& record) {
    using Self = Data;
    record.Fields<&Self::Key, &Self::Icon>();
}

void PerkPipoGradeIconCatalog::Describe(Record<PerkPipoGradeIconCatalog>& record) {
    using Self = PerkPipoGradeIconCatalog;
    record.Fields<&Self::_data, &Self::_fallbackIcon>();
}

namespace {
const RegisterSettings<PerkPipoGradeIconCatalog> registeredPerkPipoGradeIconCatalog;
}

}
