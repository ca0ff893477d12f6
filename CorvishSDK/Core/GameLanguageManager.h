#pragma once

#include <string>

#include "CorvishSDK/Core/Fwd.h"

namespace Nimb::CorvishSDK {

enum class GameLanguage { Undefined, En, Ko, Ja, ZhHans, ZhHant, Es, Fr, De, Ru, Th, Pt, In };

// "en", "zh-Hant" and so on. For an undefined language that of the device.
std::string GetISOCode(GameLanguage language);

namespace LanguageHelper {

// Of the device's language. Empty for one that nobody here has heard of.
std::string GetISOCode();
// Undefined when the game is not made in the device's language.
GameLanguage ToGameLanguage();

}

// The language and the country of the player, kept on the device.
namespace GameLanguageManager {

GameLanguage CurrentLanguage();
// Loads the texts of that language.
void SetCurrentLanguage(GameLanguage language);
// Steps in when the current one has no texts.
GameLanguage FallbackLanguage();
std::string CountryCode();
void SetCountryCode(const std::string& code);
bool IsEULanguage();

}

}
