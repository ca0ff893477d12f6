#pragma once

#include <string>

#include "Base/Types/PlayerKeys.h"
#include "Base/Types/PlayerTypes.h"
#include "Data/Tables/Fwd.h"
#include "Engine/Core/Dictionary.h"

namespace Nimb::Data {

// A text that the server sends: the key of one that the game has, or the text itself in several languages.
struct SelfLocalizedText {
    Base::TextKey TextKey;
    Dictionary<NimbLanguage, std::string> Languages;

    static void Describe(Record<SelfLocalizedText>& record);
};

}
