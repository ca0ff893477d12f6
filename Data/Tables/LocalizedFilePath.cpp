/*
 * Picks the picture path for a given or the current language, and describes the three paths as png
 * patch data files.
 */
#include "Data/Tables/LocalizedFilePath.h"

#include "Data/Tables/TableRules.h"
#include "Data/Texts/Localization.h"
#include "Engine/Records/Record.h"

namespace Nimb::Data {

const std::string& LocalizedFilePath::GetSpriteByLanguage(NimbLanguage language) const {
    // The paths are told apart by position, in the order English, Korean, Japanese.
    return ChooseByLanguage(language, En, Ko, Ja);
}

const std::string& LocalizedFilePath::Localized() const { return GetSpriteByLanguage(LanguageProvider::Get()); }

void LocalizedFilePath::Describe(Record<LocalizedFilePath>& record) {
    using Self = LocalizedFilePath;
    record.Field<&Self::En>().With(TV::PatchDataFile("png"));
    record.Field<&Self::Ko>().With(TV::PatchDataFile("png"));
    record.Field<&Self::Ja>().With(TV::PatchDataFile("png"));
}

}
