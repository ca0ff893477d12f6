#pragma once

#include <array>
#include <string>
#include <utility>

#include "Base/Types/PlayerTypes.h"
#include "Data/Tables/Fwd.h"

namespace Nimb::Data {

// A link to an image or page for each of the languages that have their own. Where one is missing, the English one is
// used.
struct LocalizedImageUrls {
    std::string En, Ko, Ja;

    // Throws an ArgumentOutOfRangeException for other languages than these.
    const std::string& Get(NimbLanguage language) const;
    // For the current language.
    const std::string& Get() const;
    // Empty ones included.
    std::array<std::pair<NimbLanguage, std::string>, 3> GetEnumerable() const;
    static void Describe(Record<LocalizedImageUrls>& record);
};

}
