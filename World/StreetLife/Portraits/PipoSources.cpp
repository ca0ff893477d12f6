/*
 * Supplies views with the plugs of one resident, found by its key, or with just a portrait made
 * from an appearance. The constructors hand one lambda per plug to Give. These lambdas reach the
 * tables, texts and records through references, so those have to outlive the source, while what
 * comes from the option is copied. Two objects at namespace scope register the bindings and the
 * plug types during static initialisation.
 */
#include "World/StreetLife/Portraits/PipoSources.h"

#include "Data/Tables/Pipos/PerkCategoryTable.h"
#include "Data/Tables/Pipos/PerkPipoTables.h"
#include "Data/Texts/TextRepo.h"
#include "Engine/Assets/AssetCatalog.h"
#include "Framework/Pipeline/Sources/SourceBuilder.h"
#include "Framework/System/Scenes/MainSceneParts.h"
#include "Model/Records/Pipos/PerkPipoRecordSet.h"
#include "World/StreetLife/Portraits/PipoPortraitGeneratorSetting.h"
#include "World/StreetLife/Portraits/PipoPortraitRepo.h"

namespace Nimb::Game {

PerkKeySource::PerkKeySource(const SourceOption_PerkKey& option, const TextRepo& texts,
                             const PerkPipoDetailTable& details, const PerkPipoFashionTable& fashion,
                             const PerkCategoryTable& categories, const PerkPipoRecordSet& pipos,
                             Optional<IPerkPipoGradeIcons> gradeIcons, Later<PipoPortraitRepo> portraits) {
    const PerkKey key = option.PerkKey;
    // The detail entry is looked up once, here, and the helpers keep a reference to it. Category
    // and fashion entries are looked up inside the lambdas instead.
    const PerkPipoDetailInfo& pipo = details[key];
    GiveTexts(texts, pipo);
    GiveGrade(pipo, gradeIcons);
    Give<PerkCategoryIconPlugDef>([&categories, key] { return categories[key].Key; });
    Give<PerkCategoryNamePlugDef>([&, key] { return texts[categories[key].PerkCategoryName]; });
    // Residents are photographed until somebody has drawn them.
    if (AssetCatalog::Instance().Find<PipoPortraitGeneratorSetting>("PipoPortraitGeneratorSetting")) {
        // With the setting asset present the repo is asked by key, and the fashion table stays
        // unread. The repo behind Later is reached when the lambda runs, not while the source is
        // being built.
        Give<PipoPortraitPlugDef>([key, portraits] { return portraits->GetPortraitAsync(key); });
    } else {
        // Without the asset, the appearance from the fashion entry of the resident takes the place
        // of the key.
        Give<PipoPortraitPlugDef>(
            [&fashion, key, portraits] { return portraits->GetPortraitAsync(fashion[key].GetAppearance()); });
    }
    Give<PerkPipoIsCollectionPlugDef>([&pipos, key] { return pipos.Has(key); });
    Give<PerkPipoIsEncounterPlugDef>([&pipos, key] { return pipos.IsEncountered(key); });
}

void PerkKeySource::GiveTexts(const TextRepo& texts, const PerkPipoDetailInfo& pipo) {
    Give<PerkNamePlugDef>([&] { return texts[pipo.Perk]; });
    Give<PerkPipoNamePlugDef>([&] { return texts[pipo.Name]; });
    // A resident without a last name gets the bare name. Without the check, an empty key would be
    // looked up and the name would end in a space.
    Give<PerkPipoFullNamePlugDef>([&] {
        return pipo.LastName.IsNullOrEmpty() ? texts[pipo.Name] : texts[pipo.Name] + " " + texts[pipo.LastName];
    });
    Give<PerkPipoBirthDayPlugDef>([&] { return pipo.BirthDay; });
    Give<PerkPipoDescPlugDef>([&] { return texts[pipo.Desc]; });
}

void PerkKeySource::GiveGrade(const PerkPipoDetailInfo& pipo, Optional<IPerkPipoGradeIcons> gradeIcons) {
    Give<PerkPipoGradePlugDef>([&pipo] { return static_cast<int>(pipo.Grade); });
    Give<PerkPipoGradeStringPlugDef>([&pipo] { return EnumName(pipo.Grade); });
    // When no icons are supplied the plug is still given, but holds a null sprite handle.
    Give<PerkPipoGradeIconPlugDef>(
        [&pipo, gradeIcons] { return Handle<Sprite>(gradeIcons ? gradeIcons->Find(pipo.Grade) : nullptr); });
}

PipoAppearanceSource::PipoAppearanceSource(const SourceOption_PipoAppearance& option,
                                           Later<PipoPortraitRepo> portraits) {
    // The appearance is copied into the capture, because option is just a reference to an object
    // of the caller.
    Give<PipoPortraitPlugDef>(
        [looks = option.PipoAppearance, portraits] { return portraits->GetPortraitAsync(looks); });
}

namespace {

void BindPipoSources(Container& container) {
    Framework::BindSource<SourceOption_PerkKey, PerkKeySource>(container);
    Framework::BindSource<SourceOption_PipoAppearance, PipoAppearanceSource>(container);
}

const Framework::RegisterMainScenePart registeredPipoSources("World.PipoSources", &BindPipoSources);

// Holds the thirteen plug types of the header. The portrait plug stands here once, though both
// sources give it.
const Framework::RegisterPlugs<PerkNamePlugDef, PerkCategoryIconPlugDef, PerkCategoryNamePlugDef, PerkPipoNamePlugDef,
                               PerkPipoFullNamePlugDef, PerkPipoBirthDayPlugDef, PerkPipoGradePlugDef,
                               PerkPipoGradeStringPlugDef, PerkPipoGradeIconPlugDef, PerkPipoDescPlugDef,
                               PerkPipoIsCollectionPlugDef, PerkPipoIsEncounterPlugDef, PipoPortraitPlugDef>
    registeredPipoPlugs;

}

}
