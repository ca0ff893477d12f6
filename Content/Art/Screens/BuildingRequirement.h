#pragma once

#include "Content/Art/Screens/ScreenPart.h"

namespace Nimb::Content::BuildingCatalogParts {

// What a locked building wants, at the lower edge of its picture.
ScreenPart Requirement(const char* name, std::string_view color);

}
