#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "Engine/Core/Color.h"
#include "Framework/Screens/Fwd.h"

// Words that the server does not accept in names.
namespace Nimb::Framework::BannedWords {

// The longest first, in the letters that players type, and each one once.
std::vector<std::string> Sort(const std::vector<std::string>& words);
// Colours them wherever they stand in the text, in whatever case.
std::string Highlight(std::string_view text, const std::vector<std::string>& words, Color color);

}
