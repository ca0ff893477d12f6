/*
 * Holds an icon for each configured grade and offers the lookup both directly and through an
 * interface.
 */
#pragma once

#include <vector>

#include "Engine/Injection/TypeKey.h"
#include "Engine/Rendering/Sprite.h"
#include "Features/Gacha/Fwd.h"
#include "World/StreetLife/Portraits/PipoSources.h"

namespace Nimb::Game {

// How the grades of Pipos look.
class PerkPipoGradeIconCatalog : public Asset, public IPerkPipoGradeIcons {
public:
    using Interfaces = Types<IPerkPipoGradeIcons>;

    struct Data {
        PerkPipoGrade Key{};
        Handle<Sprite> Icon;

        static void Describe(Record<Data>& record);
    };

    // The same as Find, fallback included: an unknown grade adds no entry, unlike the operator of
    // a std::map.
    Sprite* operator[](PerkPipoGrade grade) const { return Find(grade); }
    Sprite* Find(PerkPipoGrade grade) const override;
    static void Describe(Record<PerkPipoGradeIconCatalog>& record);

private:
    std::vector<Data> _data;
    Handle<Sprite> _fallbackIcon;
};

}
