/*
 * Chooses an image URL by language, with the English one in place of an empty Korean or Japanese
 * one.
 */
#include "Data/Tables/LocalizedImageUrls.h"

#include "Data/Texts/Localization.h"
#include "Engine/Core/Errors.h"
#include "Engine/Records/Record.h"

namespace Nimb::Data {

const std::string& LocalizedImageUrls::Get(NimbLanguage language) const {
    switch (language) {
        // English has nothing to fall back on, so an empty En is returned as it is.
        case NimbLanguage::En: return En;
        case NimbLanguage::Ko: return Ko.empty() ? En : Ko;
        case NimbLanguage::Ja: return Ja.empty() ? En : Ja;
        default: throw ArgumentOutOfRangeException("language: " + EnumName(language));
    }
}

const std::string& LocalizedImageUrls::Get() const { return Get(LanguageProvider::Get()); }

std::array<std::pair<NimbLanguage, std::string>, 3> LocalizedImageUrls::GetEnumerable() const {
    // Copies the entries without the fallback of Get, so a missing Korean URL appears here as an
    // empty string.
    return {{{NimbLanguage::En, En}, {NimbLanguage::Ko, Ko}, {NimbLanguage::Ja, Ja}}};
}

void LocalizedImageUrls::Describe(Record<LocalizedImageUrls>& record) {
    using Self = LocalizedImageUrls;
    record.Field("en", &Self::En);
    record.Field("ko", &Self::Ko);
    record.Field("ja", &Self::Ja);
}

}
