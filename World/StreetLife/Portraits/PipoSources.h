/*
 * Describes what a view can show of a resident or of an appearance. The type of the option struct
 * selects the source, and the plug types, which are empty, tell the values apart at compile time.
 * Both sources are filled in their constructors and add no public methods of their own.
 */
#pragma once

#include "Base/Records/PipoAppearance.h"
#include "Base/Types/PipoKeys.h"
#include "Data/Tables/Pipos/PerkPipoDetailInfo.h"
#include "Engine/Injection/Argument.h"
#include "Framework/Pipeline/Sources/RecordSource.h"
#include "World/Pipos/Fwd.h"

// Views that show one kind of resident, or what a Pipo looks like.
namespace Nimb::Game {

class PipoPortraitRepo;

struct SourceOption_PerkKey {
    // The type needs its namespace here, because the member bears the same name.
    Base::PerkKey PerkKey;
};
struct PerkNamePlugDef : Framework::PlugDef {};
struct PerkCategoryIconPlugDef : Framework::PlugDef {};
struct PerkCategoryNamePlugDef : Framework::PlugDef {};
struct PerkPipoNamePlugDef : Framework::PlugDef {};
struct PerkPipoFullNamePlugDef : Framework::PlugDef {};
struct PerkPipoBirthDayPlugDef : Framework::PlugDef {};
struct PerkPipoGradePlugDef : Framework::PlugDef {};
struct PerkPipoGradeStringPlugDef : Framework::PlugDef {};
struct PerkPipoGradeIconPlugDef : Framework::PlugDef {};
struct PerkPipoDescPlugDef : Framework::PlugDef {};
// Whether the player owns the Pipo, or has met it at least.
struct PerkPipoIsCollectionPlugDef : Framework::PlugDef {};
struct PerkPipoIsEncounterPlugDef : Framework::PlugDef {};
// Both sources give this plug, so a view that needs nothing but the portrait can work with either.
struct PipoPortraitPlugDef : Framework::PlugDef {};

// PerkKeySource can do without an implementation and then gives a null icon.
struct IPerkPipoGradeIcons {
    virtual ~IPerkPipoGradeIcons() = default;
    virtual Sprite* Find(PerkPipoGrade grade) const = 0;
};

class PerkKeySource : public Framework::RecordSource {
public:
    PerkKeySource(const SourceOption_PerkKey& option, const TextRepo& texts, const PerkPipoDetailTable& details,
                  const PerkPipoFashionTable& fashion, const PerkCategoryTable& categories,
                  const PerkPipoRecordSet& pipos, Optional<IPerkPipoGradeIcons> gradeIcons,
                  Later<PipoPortraitRepo> portraits);

private:
    // Both helpers leave references to pipo in their lambdas, so it must be an entry that outlives
    // the source, not a local copy.
    void GiveTexts(const TextRepo& texts, const PerkPipoDetailInfo& pipo);
    void GiveGrade(const PerkPipoDetailInfo& pipo, Optional<IPerkPipoGradeIcons> gradeIcons);
};

struct SourceOption_PipoAppearance {
    Base::PipoAppearance PipoAppearance;
};

class PipoAppearanceSource : public Framework::RecordSource {
public:
    PipoAppearanceSource(const SourceOption_PipoAppearance& option, Later<PipoPortraitRepo> portraits);
};

}
