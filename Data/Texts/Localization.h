#pragma once

#include <string>

#include "Base/Types/PlayerKeys.h"
#include "Base/Types/PlayerTypes.h"
#include "Data/Texts/Fwd.h"

namespace Nimb::Data {

// The platform's side of the texts: it chooses the language and keeps the tables for it, those that come with the app
// and those that were downloaded.
struct ILocalization {
    virtual ~ILocalization() = default;
    virtual NimbLanguage CurrentLanguage() const = 0;
    virtual NimbLanguage FallbackLanguage() const = 0;
    // Empty for a key that the tables lack.
    virtual std::string GetLocalizedValue(const TextKey& key) const = 0;
};

// Makes it the one that all texts of the process come from, until this goes.
class RegisterLocalization {
public:
    explicit RegisterLocalization(const ILocalization& localization);
    ~RegisterLocalization();
    RegisterLocalization(const RegisterLocalization&) = delete;
    RegisterLocalization& operator=(const RegisterLocalization&) = delete;

private:
    const ILocalization* _previous;
};

// English as long as there is no localization.
namespace LanguageProvider {

NimbLanguage Get();
NimbLanguage GetFallback();

}

// For content that is made in three languages only: all others take the English one.
template <class T>
const T& ChooseByLanguage(NimbLanguage language, const T& english, const T& korean, const T& japanese) {
    switch (language) {
        case NimbLanguage::Ko: return korean;
        case NimbLanguage::Ja: return japanese;
        default: return english;
    }
}

}
