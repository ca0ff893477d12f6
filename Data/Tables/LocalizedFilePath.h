#pragma once

#include <string>

#include "Base/Types/PlayerTypes.h"
#include "Data/Tables/Fwd.h"

namespace Nimb::Data {

// The paths of a downloaded picture in the languages that have their own. All others share the English one.
struct LocalizedFilePath {
    std::string En, Ko, Ja;

    const std::string& GetSpriteByLanguage(NimbLanguage language) const;
    // For the current language.
    const std::string& Localized() const;
    static void Describe(Record<LocalizedFilePath>& record);
};

}
