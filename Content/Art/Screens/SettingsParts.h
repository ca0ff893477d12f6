#pragma once

#include "Content/Art/Screens/ScreenKit.h"

// What the pages of the settings are made of: rows with a name on the left, and what can be changed on the right.
namespace Nimb::Content::SettingsParts {

using namespace ScreenKit;

constexpr float pageWidth = 1000, rowHeight = 84, rowStep = 96;

// Its name is the key of its text.
ScreenPart Row(std::string_view name, int place);
// At the right end of a row.
ScreenPart SmallButton(std::string_view name, std::string_view target, std::string_view operation);
ScreenPart AboutPage();

}
