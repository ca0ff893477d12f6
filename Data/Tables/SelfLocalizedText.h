#pragma once

#include <string>
#include <string_view>

#include "Base/Types/PlayerKeys.h"
#include "Base/Types/PlayerTypes.h"
#include "Data/Tables/Fwd.h"
#include "Data/Texts/Fwd.h"
#include "Engine/Core/Dictionary.h"

namespace Nimb::Data {

// A text that the server sends: the key of one that the game has, or the text itself in several languages.
struct SelfLocalizedText {
    Base::TextKey TextKey;
    Dictionary<NimbLanguage, std::string> Languages;

    static SelfLocalizedText Deserialize(std::string_view json);
    // A key has the say over the languages. Empty, with a line in the log, when neither the current language nor the
    // fallback has a text.
    std::string GetText(const TextRepo& repo) const;
    static void Describe(Record<SelfLocalizedText>& record);
};

}
