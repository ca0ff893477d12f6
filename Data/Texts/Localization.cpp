/*
 * Keeps one process-wide pointer to the registered localization and answers lookups of languages
 * and texts from it. Without one, the languages are English and the texts empty.
 */
#include "Data/Texts/Localization.h"

#include <utility>

#include "Data/Texts/EmbeddedTextRepo.h"

namespace Nimb::Data {

namespace {

const ILocalization* current = nullptr;

}

// Keeps just the address of the localization, which must outlive this object. Registrations nest:
// each puts back the one before it, so they have to go in reverse order.
RegisterLocalization::RegisterLocalization(const ILocalization& localization)
    : _previous(std::exchange(current, &localization)) {}

RegisterLocalization::~RegisterLocalization() { current = _previous; }

NimbLanguage LanguageProvider::Get() { return current ? current->CurrentLanguage() : NimbLanguage::En; }

NimbLanguage LanguageProvider::GetFallback() { return current ? current->FallbackLanguage() : NimbLanguage::En; }

std::string EmbeddedTextRepo::Get(const EmbeddedTextKey& key) {
    return current ? current->GetLocalizedValue(key) : std::string();
}

std::string EmbeddedTextRepo::GetEmbedded(std::string_view name) {
    return current ? current->GetLocalizedValue(TextKey("$client." + std::string(name))) : std::string();
}

}
