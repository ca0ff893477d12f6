/*
 * Settles the player's language and country and remembers both on the device. PlayerLanguage
 * starts from the kept values; Chosen replaces a missing language by the device's, or by English
 * if the game lacks that one, and keeps the result. LanguageHelper leads from the device's code to
 * a GameLanguage. The setters log, change the shared state and write the device's store; a new
 * language is then announced to LocalizationManager.
 */
#include "CorvishSDK/Core/GameLanguageManager.h"

#include <algorithm>
#include <array>

#include "CorvishSDK/Core/DevicePrefsObfuscate.h"
#include "CorvishSDK/Core/LocalizationManager.h"
#include "CorvishSDK/Core/RemoteLoggingManager.h"
#include "CorvishSDK/Core/State.h"
#include "Engine/Core/EnumNames.h"
#include "Engine/Core/Errors.h"
#include "Engine/Platform/Device.h"

namespace Nimb::CorvishSDK {

namespace {

// The position is the GameLanguage value, so both must change together: "ja" at 3 is Ja. The empty
// text belongs to Undefined.
constexpr std::array<std::string_view, 13> languageCodes = {"",   "en", "ko", "ja", "zh-Hans", "zh-Hant", "es",
                                                            "fr", "de", "ru", "th", "pt",      "in"};

constexpr std::array<std::string_view, 42> deviceLanguages = {
    "af", "ar", "eu", "be", "bg", "ca", "zh", "cs", "da", "nl", "en", "et", "fo",      "fi",
    "fr", "de", "el", "iw", "hu", "is", "in", "it", "ja", "ko", "lv", "lt", "no",      "pl",
    "pt", "ro", "ru", "sh", "sk", "sl", "es", "sv", "th", "tr", "uk", "vi", "zh-Hans", "zh-Hant"};

constexpr const char* languageKey = "quintarel_cloud_key_game_language";
constexpr const char* countryKey = "quintarel_cloud_key_country_code";

std::string ReadKept(const char* key) {
    try {
        return DevicePrefsObfuscate::GetString(key);
    } catch (const FormatException&) {
        return "";
    }
}

GameLanguage ReadKeptLanguage() {
    // Kept by name, so renaming an enumerator loses a choice kept under the old one. What cannot
    // be read or is not declared becomes Undefined, and Chosen then picks anew.
    const auto language = ParseEnum<GameLanguage>(ReadKept(languageKey));
    return language && IsDeclared(*language) ? *language : GameLanguage::Undefined;
}

struct PlayerLanguage {
    GameLanguage Current = ReadKeptLanguage();
    GameLanguage Fallback = GameLanguage::En;
    std::string Country = ReadKept(countryKey);
};

// The first start takes the device's language.
PlayerLanguage& Chosen() {
    auto& chosen = State<PlayerLanguage>();
    // Also true after SetCurrentLanguage(Undefined). A device in Italian gives Undefined again, as
    // "it" has no GameLanguage, and ends with En.
    if (chosen.Current == GameLanguage::Undefined) {
        chosen.Current = LanguageHelper::ToGameLanguage();
        if (chosen.Current == GameLanguage::Undefined) chosen.Current = chosen.Fallback;
        // Written down at once, so a later change of the device's language leaves that of the game
        // alone.
        DevicePrefsObfuscate::SetString(languageKey, EnumName(chosen.Current));
    }
    return chosen;
}

}

std::string GetISOCode(GameLanguage language) {
    // A value below zero becomes a huge index here and is caught by the size test.
    const auto index = static_cast<std::size_t>(language);
    return index == 0 || index >= languageCodes.size() ? LanguageHelper::GetISOCode()
                                                       : std::string(languageCodes[index]);
}

namespace LanguageHelper {

std::string GetISOCode() {
    std::string code = Device::LanguageCode();
    // Three languages have kept their older codes here.
    if (code == "he") code = "iw";
    if (code == "id") code = "in";
    if (code == "nb" || code == "nn") code = "no";
    if (code == "zh") {
        const std::string country = Device::CountryCode();
        // The country decides the script: Taiwan, Hong Kong and Macau get the traditional one, any
        // other the simplified.
        code = country == "TW" || country == "HK" || country == "MO" ? "zh-Hant" : "zh-Hans";
    }
    const auto found = std::ranges::find(deviceLanguages, std::string_view(code));
    return found == deviceLanguages.end() ? "" : code;
}

GameLanguage ToGameLanguage() {
    const std::string code = GetISOCode();
    const auto found = std::ranges::find(languageCodes, std::string_view(code));
    return code.empty() || found == languageCodes.end() ? GameLanguage::Undefined
                                                        : static_cast<GameLanguage>(found - languageCodes.begin());
}

}

namespace GameLanguageManager {

GameLanguage CurrentLanguage() { return Chosen().Current; }

void SetCurrentLanguage(GameLanguage language) {
    RemoteLoggingManager::LogAPITrace("GameLanguage", "Change", "Language : " + EnumName(language));
    Chosen().Current = language;
    DevicePrefsObfuscate::SetString(languageKey, EnumName(language));
    // Comes last, when CurrentLanguage already answers with the new language.
    LocalizationManager::OnChangedCurrentLanguage();
}

GameLanguage FallbackLanguage() { return Chosen().Fallback; }

// Goes to State and not through Chosen, so asking for the country does not settle a language.
std::string CountryCode() { return State<PlayerLanguage>().Country; }
void SetCountryCode(const std::string& code) {
    RemoteLoggingManager::LogAPITrace("CountryCode", "Change", "Country : " + code);
    State<PlayerLanguage>().Country = code;
    DevicePrefsObfuscate::SetString(countryKey, code);
}

// Goes by the language alone; the kept country plays no part.
bool IsEULanguage() {
    switch (CurrentLanguage()) {
        case GameLanguage::En:
        case GameLanguage::Es:
        case GameLanguage::Fr:
        case GameLanguage::De:
        case GameLanguage::Pt: return true;
        default: return false;
    }
}

}

}
