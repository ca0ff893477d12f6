#pragma once

#include <string_view>

#include "Base/Types/PlayerTypes.h"
#include "Framework/Looks/Fwd.h"

// Texts of players may be in any language, whatever that of the program is.
namespace Nimb::Framework::FontStyleStringDef {

enum class StringLanguageType { En, Ja, Ko, Ch };

// In UTF-16 units, both ends included.
struct CheckLanguageRange {
    StringLanguageType LanguageType;
    char16_t MinValue;
    char16_t MaxValue;

    constexpr bool IsInRange(char16_t unit) const { return MinValue <= unit && unit <= MaxValue; }
};

// That whose font has all the letters: Undefined for Korean together with Japanese, the program's own for numbers.
NimbLanguage GetLanguageByString(std::string_view context);

}
