/*
 * Turns a text that arrives as JSON into one string to show. A key is resolved through the text
 * repository; without a key the inline translations are tried, current language first, then the
 * fallback.
 */
#include "Data/Tables/SelfLocalizedText.h"

#include "Base/Types/DebugLogger.h"
#include "Data/Texts/Localization.h"
#include "Data/Texts/TextRepo.h"
#include "Engine/Records/Json.h"

namespace Nimb::Data {

namespace {

constexpr DebugLogger selfLocalizedTextLogger("SelfLocalizedText");

}

SelfLocalizedText SelfLocalizedText::Deserialize(std::string_view json) { return Json::Read<SelfLocalizedText>(json); }

std::string SelfLocalizedText::GetText(const TextRepo& repo) const {
    if (!TextKey.IsNullOrEmpty()) return repo[TextKey];
    for (const NimbLanguage language : {LanguageProvider::Get(), LanguageProvider::GetFallback()}) {
        if (const std::string* text = Languages.Find(language)) return *text;
    }
    std::string names;
    // Lists the languages that did arrive, so the log shows what was on offer; an empty dictionary
    // logs "()".
    for (const auto& [language, text] : Languages) names += (names.empty() ? "" : ", ") + EnumName(language);
    selfLocalizedTextLogger.Error("SelfLocalizedText에 적절한 언어가 포함되어있지 않습니다. (" + names + ")");
    return {};
}

void SelfLocalizedText::Describe(Record<SelfLocalizedText>& record) {
    using Self = SelfLocalizedText;
    record.Fields<&Self::TextKey, &Self::Languages>();
}

}
